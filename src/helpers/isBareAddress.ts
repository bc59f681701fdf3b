/** What the owner of a name has published, with its tag at most. A whole payment in its place would choose the amount too, and whom it seems to go to. */
export const isBareAddress = (text: string): boolean => /^[\w:.-]+(\?(dt|memo|tag)=[\w%+.-]+)?$/.test(text)
