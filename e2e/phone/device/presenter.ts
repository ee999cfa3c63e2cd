import {isIos, later} from './host'
import {emit, findAll, type ViewNode} from './views'

/** How long a window is on its way, unless it comes and goes at once. */
const MOTION = 500
const move = (node?: ViewNode) => later(undefined, node?.props.animationType === 'none' ? 1 : MOTION)

/** Windows that the application has asked for. */
const asked = new Set<number>()
/** The one that stands, or is still on its way out. */
let inFront: number | undefined

const open = (node: ViewNode) => {
  inFront = node.tag
  void move(node).then(() => emit(node, 'topShow'))
}

/** The application hears nothing more of a view that it has removed. */
const close = (node?: ViewNode) =>
  void move(node).then(() => {
    inFront = undefined
    if (node) emit(node, 'topDismiss')
  })

/** An iPhone has one window at a time. It refuses another one without a word, and doesn't try again. */
export const presentWindows = () => {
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

export const isRefused = (tag: number) => asked.has(tag) && inFront !== tag
