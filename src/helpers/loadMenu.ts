import { strings } from '../locales/strings'

/** The module of what a press opens. Without a network that says so, and doesn't open later by itself. */
export const loadMenu = <Module>(load: () => Promise<Module>): Promise<Module> =>
  load().catch((error: unknown) => {
    console.log('A part of the app could not be loaded', String(error))
    throw new Error(strings.network_alert_title)
  })
