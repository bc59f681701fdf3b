/** The FIO address has no bundled transaction left for an action, which would cost a fee then. */
export const FIO_NO_BUNDLED_ERR_CODE = 'FIO_NO_BUNDLED_ERR_CODE'

/** A failure that callers tell apart by its code: the one above, or one of the FIO plug-in's own. */
export class FioError extends Error {
  readonly name = 'FioError'

  constructor(
    message: string,
    readonly code: string,
  ) {
    super(message)
  }
}
