export interface ScryptOptions {
  N: number
  r: number
  p: number
  dkLen: number
}
export type Scrypt = (password: Uint8Array, salt: Uint8Array, options: ScryptOptions) => Promise<Uint8Array>
/** PBKDF2 with SHA-512, 64 bytes. */
export type Pbkdf2 = (password: Uint8Array, salt: Uint8Array, iterations: number) => Promise<Uint8Array>
