/** Shows the system's own box with one button, for when the app can't draw. */
export type ShowSystemAlert = (title: string, message: string) => void
