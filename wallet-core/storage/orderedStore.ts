import type { TextStore } from '../../platform/textStore.types'

interface Question {
  name: string
  answer: (text: string | null) => void
  fail: (error: unknown) => void
}

/**
 * Writes to one name take effect in the order of the calls, and a read sees every write that was called before it.
 * All reads of one turn go to the device together, which costs far less than one by one.
 */
export function orderedStore(store: TextStore): TextStore {
  const writes = new Map<string, Promise<void>>()
  let questions: Question[] = []

  function inOrder(name: string, job: () => Promise<void>): Promise<void> {
    const turn = (writes.get(name) ?? Promise.resolve()).then(job, job)
    writes.set(name, turn)
    const tidy = () => {
      if (writes.get(name) === turn) writes.delete(name)
    }
    turn.then(tidy, tidy)
    return turn
  }

  async function askAll() {
    const asked = questions
    questions = []
    try {
      const names = [...new Set(asked.map(({ name }) => name))]
      const texts = await store.readMany(names)
      const found = new Map(names.map((name, index) => [name, texts[index]]))
      for (const { name, answer } of asked) answer(found.get(name) ?? null)
    } catch {
      // One unreadable text must not take its neighbours along.
      for (const { name, answer, fail } of asked) store.read(name).then(answer, fail)
    }
  }

  async function read(name: string): Promise<string | null> {
    await writes.get(name)?.catch(() => {})
    return await new Promise((answer, fail) => {
      if (questions.push({ name, answer, fail }) === 1) Promise.resolve().then(askAll)
    })
  }

  return {
    read,
    readMany: (names) => Promise.all(names.map(read)),
    write: (name, text) => inOrder(name, () => store.write(name, text)),
    remove: (name) => inOrder(name, () => store.remove(name)),
    async list(prefix) {
      await Promise.allSettled([...writes.values()])
      return await store.list(prefix)
    },
  }
}
