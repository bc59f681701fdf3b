// npm run dev: the app in the browser, which shows an edit at once.
import { fail, run } from './run.mjs'

await run(`expo start --web --port ${process.env.PORT ?? 8081}`, { EXPO_PUBLIC_SERVERS: '/servers' }).catch(fail)
