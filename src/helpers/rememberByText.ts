/** Same text in, same object out. For few different texts: nothing is ever forgotten. */
export function rememberByText<Result>(make: (text: string) => Result): (text: string) => Result {
  const known = new Map<string, Result>()
  return (text) => {
    if (!known.has(text)) known.set(text, make(text))
    return known.get(text) as Result
  }
}
