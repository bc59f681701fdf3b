/** A handler that does nothing. */
export const noOp = <Value = null>(value: Value = null as Value): Value => value
