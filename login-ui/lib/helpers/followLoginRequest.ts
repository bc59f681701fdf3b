/*
 * Opens a login request on the context and passes its progress to four handlers. Once the request
 * exists, its state is watched first and then its id is handed to `onReady`. The returned function
 * stops the watch, cancels the request and silences the handlers.
 */
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkAccountOptions, ZelkContext } from '../../../core-shim/types/context'
import type { ZelkPendingLogin } from '../../../core-shim/types/loginRequests'
import { strings } from '../locales/strings'

const displayImageUrl = `${strings.zelk_site}/logo.png`

interface Handlers {
  onReady: (id: string) => void
  onStart: (username: string) => void
  onDone: (account: ZelkAccount) => void
  onError: (error: unknown) => void
}

/** Asks another device to let this one in. Returns a function that takes the request back: from then on, nothing is heard of it. */
export function followLoginRequest(context: ZelkContext, options: ZelkAccountOptions, { onReady, onStart, onDone, onError }: Handlers): () => void {
  let ended = false
  const cleanups: (() => void)[] = []
  // A failed cancel is ignored, since the caller has already turned away from the request.
  const cancel = (request: ZelkPendingLogin) => request.cancelRequest().catch(() => {})

  function follow(request: ZelkPendingLogin): void {
    // The caller may have taken the request back before it was created; it is cancelled now, and
    // `onReady` isn't called.
    if (ended) return void cancel(request)
    cleanups.push(
      request.watch('state', (state) => {
        if (ended) return
        if (state === 'started' && request.username != null) onStart(request.username)
        if (state === 'done' && request.account != null) onDone(request.account)
        if (state === 'error') onError(request.error)
      }),
      () => void cancel(request),
    )
    onReady(request.id)
  }
  context.requestZelkLogin({ ...options, displayName: 'Zelk Wallet', displayImageUrl }).then(follow, (error: unknown) => {
    if (!ended) onError(error)
  })
  return () => {
    // A second call does nothing, so the cleanups run once.
    if (ended) return
    ended = true
    cleanups.forEach((cleanup) => cleanup())
  }
}
