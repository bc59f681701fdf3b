/** A web page on top of the app. */
export interface InAppBrowser {
  /** Ends when the user closes the page. */
  show(url: string): Promise<void>
  /** Does nothing where none is open. */
  close(): Promise<void>
}
