import { getRandomValues } from 'expo-crypto'

// Hermes has no crypto object; the cryptography packages take their random bytes from globalThis.crypto.
const target = globalThis as { crypto?: { getRandomValues?: unknown } }
target.crypto ??= {}
target.crypto.getRandomValues ??= getRandomValues
