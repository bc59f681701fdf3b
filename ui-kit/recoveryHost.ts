/** Where links for a lost account lead that must also work without the app. An example address, until there is a real one. */
export const RECOVERY_HOST = 'recovery.zelk.example'
