// A browser's texts have no such setting.
export function disableFontScaling(): void {}
