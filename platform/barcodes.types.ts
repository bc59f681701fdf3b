/** The texts of the QR codes in a picture. */
export type ReadCodes = (uri: string) => Promise<string[]>
