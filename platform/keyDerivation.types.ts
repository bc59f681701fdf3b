export interface ScryptOptions {
  N: number
  r: number
  p: number
  dkLen: number
}
export type Scrypt = (password: Uint8Array, salt: Uint8Array, options: ScryptOptions) => Promise<Uint8Array>
