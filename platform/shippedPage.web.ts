/** A browser gets no pages with the app. */
export const findShippedPage = (folder: string): string | undefined => undefined
