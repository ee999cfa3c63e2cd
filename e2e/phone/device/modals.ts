import {isIos, later} from './host'
import {emit, findAll, type ViewNode} from './views'

/** Duration of a modal's opening or closing animation, in milliseconds. */
const ANIMATION_TIME = 500
const move = (node?: ViewNode) => later(undefined, node?.props.animationType === 'none' ? 1 : ANIMATION_TIME)

/** Tags of the modals that the app has tried to open. */
const asked = new Set<number>()
/** Tag of the modal that is open or still being closed. */
let inFront: number | undefined

const open = (node: ViewNode) => {
  inFront = node.tag
  void move(node).then(() => emit(node, 'topShow'))
}

/** Closes a modal. If the app has already removed the modal's view, `node` is undefined and no event is emitted. */
const close = (node?: ViewNode) =>
  void move(node).then(() => {
    inFront = undefined
    if (node) emit(node, 'topDismiss')
  })

/**
 * iOS presents one modal at a time. If the app opens a second one meanwhile, iOS silently ignores it and doesn't open it later
 * either.
 */
export const presentModals = () => {
  if (!isIos) return
  const windows = findAll(({kind}) => kind === 'RCTModalHostView').map(({node}) => node)
  const wanted = windows.filter(({props}) => props.visible !== false)
  for (const tag of asked) {
    if (wanted.some(node => node.tag === tag)) continue
    asked.delete(tag)
    if (inFront === tag) close(windows.find(node => node.tag === tag))
  }
  for (const node of wanted) {
    if (!asked.has(node.tag) && inFront === undefined) open(node)
    asked.add(node.tag)
  }
}

export const isNotPresented = (tag: number) => asked.has(tag) && inFront !== tag
