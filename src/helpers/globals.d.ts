// Set by src/startUp/startUp.ts.
declare global {
  /** The console's own log function: the console itself writes to the log files. */
  var clog: typeof console.log
  var OS: string
  var isFioDisabled: boolean
  var pnow: (name: string) => void
  var pstart: (name: string) => void
  var pend: (name: string) => void
  var pcount: (name: string) => void
}

export {}
