/** Plain files in the app's documents folder. */
export interface Documents {
  readonly path: string
  exists(name: string): Promise<boolean>
  /** In bytes. */
  getSize(name: string): Promise<number>
  read(name: string): Promise<string>
  /** Makes the file or replaces what is in it. */
  write(name: string, text: string): Promise<void>
  /** To a file that is there already. */
  append(name: string, text: string): Promise<void>
  /** Replaces a file that has the new name already. */
  move(from: string, to: string): Promise<void>
  remove(name: string): Promise<void>
}
