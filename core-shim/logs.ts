/*
 * Turns log calls into events, filters them by level and prints them. `makeLog` takes `onLog` out
 * of the backend once, so a backend has to go through `filterLogs` before it is given to
 * `makeLog`. Breadcrumbs and crashes go to the crash reporter when there is one, and the filter
 * doesn't touch those.
 */
import type { Json, ZelkLogBackend, ZelkLogEvent, ZelkLogSettings } from './types/root'

type Write = (...parts: unknown[]) => void

/** Called directly it writes an information line. */
export interface Log extends Write {
  warn: Write
  error: Write
  breadcrumb(message: string, metadata: Json): void
  crash(error: unknown, metadata: Json): void
}

/**
 * JSON shows a plain Error as {}, so `crash` needs its String(error) to keep the message in the
 * line.
 */
const toText = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value, null, 2))

/** The log function of one source. */
export function makeLog({ crashReporter, onLog }: ZelkLogBackend, source: string): Log {
  const writer =
    (type: ZelkLogEvent['type']): Write =>
    (...parts) =>
      onLog({ message: parts.map(toText).join(' '), source, time: new Date(), type })
  const hidden: Pick<Log, 'warn' | 'error' | 'breadcrumb' | 'crash'> = {
    warn: writer('warn'),
    error: writer('error'),
    breadcrumb(message, metadata) {
      if (crashReporter == null) hidden.warn(message, metadata)
      else crashReporter.logBreadcrumb({ message, metadata, source, time: new Date() })
    },
    crash(error, metadata) {
      if (crashReporter == null) hidden.error(String(error), metadata)
      else crashReporter.logCrash({ error, metadata, source, time: new Date() })
    },
  }
  // The properties are defined by value alone, which makes them read-only and keeps them out of
  // enumeration.
  return Object.defineProperties(writer('info'), Object.fromEntries(Object.entries(hidden).map(([name, value]) => [name, { value }]))) as Log
}

/** The same backend, but it drops the lines that the settings of the moment don't want. */
export function filterLogs(backend: ZelkLogBackend, getSettings: () => ZelkLogSettings): ZelkLogBackend {
  return {
    ...backend,
    onLog(event) {
      // Read for each event, so changed settings count at once for log functions that already
      // exist.
      const { defaultLogLevel, sources } = getSettings()
      if (levelOf(event.type) >= leastLevel(sources[event.source] ?? defaultLogLevel)) backend.onLog(event)
    },
  }
}

/**
 * The order is the ranking: positions are compared, and an unknown type gets -1, below 'info'.
 */
const types = ['info', 'warn', 'error']
const levelOf = (type: string) => types.indexOf(type)
/**
 * 'warn' gives 1, so 'warn' (1) and 'error' (2) pass. 'silent' lets nothing through, and an
 * unknown level counts as 'error'.
 */
const leastLevel = (level: string) => (level === 'silent' ? Infinity : types.includes(level) ? levelOf(level) : levelOf('error'))

/** Prints an event as one console line, in UTC. */
export function defaultOnLog({ message, source, time }: ZelkLogEvent): void {
  console.info(`${time.toISOString().slice(5, 19).replace('T', ' ')} ${source}: ${message}`)
}
