import { strings } from '../../locales/strings'

const longestMemo = 64

/** What is wrong with the memo of a payment or request; '' if nothing is. */
export function findMemoError(memo: string, hasLines = false): string {
  if ((hasLines ? /[^\n\x85 -~]/ : /[^ -~]/).test(memo)) return strings.send_fio_request_error_memo_invalid_character
  return memo.length > longestMemo ? strings.send_fio_request_error_memo_inline : ''
}

/** iPhones write quotes and dashes as in print, which no memo may hold, and their "Done" key begins a new line. */
export const readTypedMemo = (text: string): string =>
  text
    .replace(/[‘’‚]/g, "'")
    .replace(/[“”„«»]/g, '"')
    .replace(/[–—]/g, '-')
    .trimEnd()
