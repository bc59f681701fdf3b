/** Files from a server, kept on this device for a later start. */
export interface Downloads {
  /** The address that shows the kept file. */
  find(name: string): Promise<string | undefined>
  /** Replaces the kept file once the new one is complete. */
  fetch(url: string, name: string): Promise<void>
}
