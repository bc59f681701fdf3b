/** Named texts that stay on this device. Every write is whole or not at all. */
export interface TextStore {
  read(name: string): Promise<string | null>
  readMany(names: string[]): Promise<Array<string | null>>
  write(name: string, text: string): Promise<void>
  remove(name: string): Promise<void>
  /** The names that begin with the prefix. */
  list(prefix: string): Promise<string[]>
}
