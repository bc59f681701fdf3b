import type { Json, ZelkLogBackend, ZelkLogEvent, ZelkLogSettings } from '../core-shim/types/root'

/** Writes lines of one source. Callers keep secrets out of them. */
export interface Log {
  info(message: string): void
  warn(message: string): void
  error(message: string): void
  crash(error: unknown, metadata?: Json): void
}

const passes = (level: string, type: ZelkLogEvent['type']) =>
  level === 'info' || (level === 'warn' && type !== 'info') || (level !== 'silent' && type === 'error')

export function makeLog(backend: ZelkLogBackend, source: string, getSettings: () => ZelkLogSettings, now: () => number): Log {
  const write = (type: ZelkLogEvent['type']) => (message: string) => {
    const { defaultLogLevel, sources } = getSettings()
    if (passes(sources[source] ?? defaultLogLevel, type)) backend.onLog({ message, source, time: new Date(now()), type })
  }
  const error = write('error')
  return {
    info: write('info'),
    warn: write('warn'),
    error,
    crash(failure, metadata = {}) {
      if (backend.crashReporter != null) backend.crashReporter.logCrash({ error: failure, metadata, source, time: new Date(now()) })
      else error(String(failure))
    },
  }
}
