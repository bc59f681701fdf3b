/** Lays changes over a record. Where nothing differs, the record itself comes back, and nobody draws anew. */
export function update<State extends object>(state: State, changes: Partial<State>): State {
  const keys = Object.keys(changes) as Array<keyof State>
  return keys.every((key) => Object.is(state[key], changes[key])) ? state : { ...state, ...changes }
}
