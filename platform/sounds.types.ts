/** Settles when the sound has been played to its end. */
export type PlaySound = () => Promise<void>
