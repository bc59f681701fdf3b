/** Loads a late module. A browser may be without its network just now, so this tries again until it has it. */
export async function loadModule<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load()
    } catch (error) {
      console.log('A part of the app could not be loaded yet', String(error))
      await new Promise((resolve) => setTimeout(resolve, 2000))
    }
  }
}
