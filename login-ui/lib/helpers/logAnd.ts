/** For `catch`: logs the failure and goes on with the value. */
export const logAnd =
  <Value>(value: Value) =>
  (error: unknown): Value => {
    console.log(String(error))
    return value
  }
