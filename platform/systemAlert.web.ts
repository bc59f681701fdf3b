import { backButton } from './backButton'
import type { ShowSystemAlert } from './systemAlert.types'

const boxStyle = `border: 0; border-radius: 14px; box-shadow: 0 0 0 200vmax #0006; box-sizing: border-box; color-scheme: light dark;
  font: 15px/1.4 system-ui, sans-serif; max-width: 320px; padding: 20px; text-align: center; width: 85vw`
const textStyle = 'margin: 0 0 12px; overflow-wrap: anywhere; white-space: pre-line'
const buttonStyle = 'background: none; border: 0; color: LinkText; cursor: pointer; font: inherit; font-weight: 600; min-height: 44px; width: 100%'

/** A box of the page's own: the browser's would stop the whole page, wallet core included, until it is closed. */
export const showSystemAlert: ShowSystemAlert = (title, message) =>
  new Promise((resolve) => {
    const box = document.createElement('dialog')
    function add(tag: string, text: string, style: string): HTMLElement {
      const element = document.createElement(tag)
      element.textContent = text
      element.style.cssText = style
      return box.appendChild(element)
    }
    box.role = 'alertdialog'
    box.ariaLabel = title
    box.style.cssText = boxStyle
    add('p', title, `${textStyle}; font-size: 17px; font-weight: 600`)
    if (message) add('p', message, textStyle)
    // fades as a phone's does, so that a double press doesn't reach what lies below
    add('button', 'OK', buttonStyle).onclick = () => void box.animate({ opacity: 0 }, 300).finished.then(() => box.close())

    // the way back closes the box, not what it covers
    const unwatch = backButton.watch(() => {
      box.close()
      return true
    })
    box.onclose = () => {
      unwatch()
      box.remove()
      resolve()
    }
    document.body.append(box)
    box.showModal()
  })
