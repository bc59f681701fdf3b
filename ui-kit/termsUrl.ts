const servers = process.env.EXPO_PUBLIC_SERVERS ?? ''

/** The maker's terms of service: what a user accepts at sign-up and reads again in the settings. An example address, until there is a real one. */
export const termsUrl = servers === '' ? 'https://zelk.example/terms-of-service' : `${servers}/terms-of-service`
