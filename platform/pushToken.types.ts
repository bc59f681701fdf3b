/** This device's address at the system's push service. Rejects where there is none. */
export type GetPushToken = () => Promise<string>
