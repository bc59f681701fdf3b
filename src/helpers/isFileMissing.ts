/** Tells a missing file from one that can't be read. */
export const isFileMissing = (error: unknown): boolean => error instanceof Error && error.name === 'FileMissingError'
