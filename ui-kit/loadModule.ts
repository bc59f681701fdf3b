import { loadFailure } from './loadFailure'
import { network } from '../platform/network'

const pause = 2000
const patience = 10_000 // a poor line fails too

async function insist<Module>(load: () => Promise<Module>, waitsForNetwork: boolean): Promise<Module> {
  let connectedSince = Date.now()
  for (;;) {
    try {
      return await load()
    } catch (error) {
      console.log('A part of the app could not be loaded', String(error))
      if (!(await network.isConnected())) {
        if (!waitsForNetwork) throw new Error(loadFailure.offline)
        connectedSince = Date.now()
      }
      if (Date.now() - connectedSince > patience) throw new Error(loadFailure.gone)
      await new Promise((resolve) => setTimeout(resolve, pause))
    }
  }
}

/** Loads a late module, as soon as there is a network. Its failure has a text for the user. */
export const loadModule = <Module>(load: () => Promise<Module>): Promise<Module> => insist(load, true)

/** The same for what a press opens. Without a network it says so, and doesn't open later by itself. */
export const loadMenu = <Module>(load: () => Promise<Module>): Promise<Module> => insist(load, false)
