// terminals of developers understand these codes, log files don't
const colored = (code: number) => (text: string) => (__DEV__ ? `\u001B[${code}m${text}\u001B[39m` : text)

export const redText = colored(31)
export const yellowText = colored(33)
