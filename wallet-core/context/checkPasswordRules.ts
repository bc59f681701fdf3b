import type { ZelkContext } from '../../core-shim/types/context'

const guessesPerSecond = 1e4 // against a key that takes long to derive

export const checkPasswordRules: ZelkContext['checkPasswordRules'] = (password) => {
  const kinds = [/[a-z]/, /[A-Z]/, /[0-9]/].map((kind) => kind.test(password))
  const [lower, upper, number] = kinds
  const tooShort = password.length < 10
  const alphabet = 26 * Number(lower) + 26 * Number(upper) + 10 * Number(number) + 33 * Number(/[^a-zA-Z0-9]/.test(password))
  return {
    passed: !tooShort && lower && upper && number,
    tooShort,
    noLowerCase: !lower,
    noUpperCase: !upper,
    noNumber: !number,
    secondsToCrack: alphabet ** password.length / guessesPerSecond / 2,
  }
}
