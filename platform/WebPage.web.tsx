import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'

import { passFrameSteps } from './backButton.web'
import type { WebPageProps } from './WebPage.types'

/** A page that comes from where the app does may not reach what the app stores. */
const isForeign = (uri: string) => new URL(uri, location.href).origin !== location.origin

export function WebPage({ partner, ref, style, title, uri }: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null)
  const steps = useRef(-1) // the first page is none
  const isGoingBack = useRef(false)

  const receive = useEffectEvent(({ data, origin, source }: MessageEvent) => {
    if (source === frame.current?.contentWindow && typeof data === 'string') partner?.onMessage(data, origin)
  })
  useEffect(() => {
    const handleMessage = (event: MessageEvent) => receive(event)
    // a step that the app takes back itself: the frame had none left
    const handlePop = () => {
      steps.current = Math.min(steps.current, 0)
      isGoingBack.current = false
    }
    const leave = () => {
      if (steps.current < 1) return
      steps.current = 0
      passFrameSteps()
    }
    let lastField: EventTarget | null = null
    // Even a hidden page can take the keyboard, from whatever lies over it. That is its end.
    const handleBlur = ({ target }: FocusEvent) => {
      const element = frame.current
      if (target !== window) lastField = target
      else if (element != null && document.activeElement === element && element.getClientRects().length === 0) {
        element.remove()
        leave()
        if (lastField instanceof HTMLElement) lastField.focus()
      }
    }
    window.addEventListener('message', handleMessage)
    window.addEventListener('popstate', handlePop, true)
    window.addEventListener('blur', handleBlur, true)
    return () => {
      window.removeEventListener('message', handleMessage)
      window.removeEventListener('popstate', handlePop, true)
      window.removeEventListener('blur', handleBlur, true)
      leave()
    }
  }, [])

  function handleLoad() {
    if (!isGoingBack.current) steps.current++
    isGoingBack.current = false
  }
  useImperativeHandle(ref, () => ({
    goBack() {
      if (steps.current < 1) return false
      steps.current--
      isGoingBack.current = true
      history.back()
      return true
    },
    post: (message, isFirst, origin) => frame.current?.contentWindow?.postMessage({ isFirst, message: JSON.parse(message) }, origin),
  }))
  return (
    <View style={style}>
      <iframe
        ref={frame}
        allow={partner == null ? undefined : 'autoplay; camera; geolocation'}
        sandbox={`allow-forms allow-popups allow-scripts${isForeign(uri) ? ' allow-same-origin' : ''}`}
        src={uri}
        style={{ backgroundColor: 'white', border: 0, flex: 1 }}
        title={title}
        onLoad={handleLoad}
      />
    </View>
  )
}
