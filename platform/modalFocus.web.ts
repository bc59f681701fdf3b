import type { ModalFocus } from './modalFocus.types'

const tabStops = 'a[href], button:enabled, input:enabled, select:enabled, textarea:enabled, [tabindex="0"]'
const focus = (element: unknown) => element instanceof HTMLElement && element.focus({ preventScroll: true })

export const modalFocus: ModalFocus = {
  current: () => document.activeElement,
  hold(modal, before) {
    const element = modal as unknown as HTMLElement
    const hasFocus = () => element.contains(document.activeElement)

    function keepInside(event: KeyboardEvent): void {
      if (event.key !== 'Tab') return
      const stops = [...element.querySelectorAll(tabStops)]
      const [edge, other] = event.shiftKey ? [stops[0], stops.at(-1)] : [stops.at(-1), stops[0]]
      if (document.activeElement !== edge && document.activeElement !== element) return
      event.preventDefault()
      focus(other)
    }

    if (!hasFocus()) focus(element)
    element.addEventListener('keydown', keepInside)
    return () => {
      element.removeEventListener('keydown', keepInside)
      // a tap beside the modal took the focus to a place without use; or the next modal has it by now
      if (hasFocus() || document.activeElement?.matches(`${tabStops}, [aria-modal]`) !== true) focus(before)
    }
  },
  keepOut(view) {
    const element = view as unknown as HTMLElement
    // a text field would bring up a phone's keyboard again
    const focused = element.querySelector(':focus:not(input, textarea)')
    element.inert = true
    return () => {
      element.inert = false
      // what covered it loses the focus only now
      requestAnimationFrame(() => {
        if (document.activeElement === document.body) focus(focused)
      })
    }
  },
}
