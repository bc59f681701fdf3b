/** Opens the system's sheet that hands a text to another app. Ends when the sheet is closed, whatever became of the text. */
export type Share = (message: string, url?: string, title?: string) => Promise<void>
