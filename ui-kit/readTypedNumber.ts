// Of every script whose digits a keyboard may type; 1 to 9 follow each.
const zeros = [...'٠۰०০੦૦୦௦౦೦൦๐໐༠၀០０']

function readDigit(character: string): string {
  const distances = zeros.map((zero) => character.charCodeAt(0) - zero.charCodeAt(0))
  return String(distances.find((distance) => distance >= 0 && distance <= 9) ?? character)
}

/**
 * The digits 0 to 9 and a point, whatever the keyboard has in their place. For amounts and PINs alone:
 * passwords, names and notes have to stay as they were typed.
 */
export const readTypedNumber = (text: string): string => text.replace(/[,٫]/g, '.').replace(/[^\x20-\x7e]/g, readDigit)
