/** What the shared controls read of a theme: the app's and the login UI's both hold it. */
export interface KitTheme {
  readonly rem: (size: number) => number
  readonly thinLineWidth: number
  readonly fontFaceDefault: string
  readonly primaryText: string
  readonly secondaryText: string
  readonly dangerText: string
  readonly iconTappable: string
  readonly iconDeactivated: string
  readonly lineDivider: string
  readonly primaryButton: string
  readonly primaryButtonOutline: string
  readonly primaryButtonText: string
  readonly secondaryButton: string
  readonly secondaryButtonOutline: string
  readonly secondaryButtonText: string
}
