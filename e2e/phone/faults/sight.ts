import type {Hand} from '../device/main'
import type {ViewNode} from '../device/views'
import type {Box, Looks, Window} from '../host'
import {isShown} from '../layout/is-shown'
import {isModal} from '../layout/lay-out'

/** What the user currently sees on the phone. */
export interface Sight {
  /** If a modal is open, only its views, because nothing else can be used. */
  views: ViewNode[]
  window: Window
  boxes: Map<number, Box>
  looks: Looks
}

export const lookAt = ({screen, findAll, places, looks}: Hand, window: Window): Sight => {
  const modal = findAll(node => isModal(node) && isShown(node, {...node.props, ...looks.animated(node.tag)})).at(-1)
  return {views: modal ? [modal.node] : screen.shown, window, boxes: places(), looks}
}
