/** app.json builds the fonts in. */
export function loadFonts(): void {}
