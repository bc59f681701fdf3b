/**
 * Icons wait by it until their font is there. Each further icon font rewrites the list of them all, and Firefox then never answers whoever waits
 * for one that was still on its way: who asks again gets it.
 */
export default class FontObserver {
  constructor(readonly name: string) {}

  async load(): Promise<void> {
    const font = `1em "${this.name}"`
    while (!document.fonts.check(font)) {
      const pause = new Promise((resolve) => setTimeout(resolve, 500))
      await Promise.race([document.fonts.load(font), pause])
    }
  }
}
