import { Actions, findScene } from '../../navigation/Actions'
import { SEND } from '../../navigation/sceneKeys'
import type { SendSceneParams } from '../../navigation/sceneParams'

/** Opens the send scene in place of an open one: two payments would share one slice of the state. */
export function openPayment(params: SendSceneParams): void {
  findScene(SEND)?.close()
  Actions.push(SEND, params)
}
