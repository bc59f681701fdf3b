/** The system knows the language of an app. */
export function setPageLanguage(_tag: string): void {}
