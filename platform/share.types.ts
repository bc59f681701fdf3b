/** Opens the system's sheet that hands a text to another app. Ends when the sheet is closed. */
export type Share = (message: string, url: string) => Promise<void>
