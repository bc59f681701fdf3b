/** Shows the system's own box with one button, for when the app can't draw or the user must take notice. Settles when it closes. */
export type ShowSystemAlert = (title: string, message?: string) => Promise<void>
