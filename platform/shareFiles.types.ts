export interface FileToShare {
  contents: string
  fileName: string
  mimeType: string
}

/** Hands text files to another app. Fails when one can't be written, but not for what becomes of them. */
export type ShareFiles = (title: string, files: FileToShare[]) => Promise<void>
