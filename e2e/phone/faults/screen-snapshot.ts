import type {PhoneControls} from '../device/main'
import type {ViewNode} from '../device/views'
import type {Box, ViewChanges, Window} from '../host'
import {isShown} from '../layout/is-shown'
import {isModal} from '../layout/lay-out'

/** What the user currently sees on the phone. */
export interface ScreenSnapshot {
  /** All views of the screen. If a modal is open, only the modal's views, because nothing else can be used. */
  views: ViewNode[]
  window: Window
  boxes: Map<number, Box>
  viewChanges: ViewChanges
}

export const takeSnapshot = ({screen, findAll, getLayout, viewChanges}: PhoneControls, window: Window): ScreenSnapshot => {
  const modal = findAll(node => isModal(node) && isShown(node, {...node.props, ...viewChanges.animated(node.tag)})).at(-1)
  return {views: modal ? [modal.node] : screen.shown, window, boxes: getLayout(), viewChanges}
}
