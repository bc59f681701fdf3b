import type { ZelkContext } from './context'

export type Unsubscribe = () => void
/** Told of each change of the named property. */
export type Watch<Target, Names extends keyof Target> = <Name extends Names>(name: Name, callback: (value: Target[Name]) => void) => Unsubscribe
export type Json = Record<string, unknown>

export interface ZelkCoreBridgeProps {
  allowDebugging?: boolean
  debug?: boolean
  onError: (error: Error) => void // every load failure, also a rejection of onLoad's promise
  onLoad: (io: unknown, root: ZelkCoreRoot) => Promise<unknown>
}

export interface ZelkCoreRoot {
  makeZelkContext(io: unknown, nativeIo: ZelkNativeIo, log: ZelkLogBackend, pluginUris: string[], options: ZelkContextOptions): Promise<ZelkContext>
  makeFakeZelkWorld(io: unknown, nativeIo: ZelkNativeIo, log: ZelkLogBackend, pluginUris: string[], users: Json[]): Promise<ZelkFakeWorld> // username, password, pin
}
export interface ZelkFakeWorld {
  makeZelkContext(options: ZelkContextOptions): Promise<ZelkContext>
}

export interface ZelkContextOptions {
  apiKey?: string
  appId: string // ''
  deviceDescription: string // stored with sent transactions
  logSettings: ZelkLogSettings
  // Currency, rate and swap plug-ins. false: leave out; true or a settings record: load.
  // No value: load too, since new accounts need ethereum even without a key.
  plugins: { [pluginId: string]: boolean | Json | undefined }
  crashReporter?: ZelkCrashReporter
  onLog?: (event: ZelkLogEvent) => void
}
export interface ZelkLogSettings {
  defaultLogLevel: string // 'info', 'warn', 'error' or 'silent'
  sources: { [source: string]: string }
}
export interface ZelkLogEvent {
  message: string
  source: string
  time: Date
  type: 'info' | 'warn' | 'error'
}
export interface ZelkLogBackend {
  crashReporter?: ZelkCrashReporter
  onLog: (event: ZelkLogEvent) => void
}
export interface ZelkCrashReporter {
  logBreadcrumb(event: { message: string; metadata: Json; source: string; time: Date }): void
  logCrash(event: { error: unknown; metadata: Json; source: string; time: Date }): void
}

/** What the app does for currency plug-ins, by their package. Empty off the phone; the core may ignore it. */
export interface ZelkNativeIo {
  'zelk-currency-accountbased'?: {
    fetchText(uri: string, options?: Json): Promise<{ ok: boolean; status: number; statusText: string; url: string; text: string }>
  }
}
