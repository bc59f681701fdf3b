export interface Splash {
  /** Fades out what the system drew before the app could. */
  hide(options: { delay: number; duration: number }): Promise<void>
}
