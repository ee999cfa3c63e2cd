import {now} from './environment'
import {later} from './host'
import {readFile} from './files'
import {frame, insets} from './window'

type Props = Record<string, unknown>
type Handler = (instance: unknown, type: string, event: object) => void

/** A view as React Native gives it to the system. */
export class ViewNode {
  /** By this the animations' library knows that it must not be copied. */
  readonly REANIMATED_MAGIC_KEY = true
  constructor(
    readonly tag: number,
    readonly kind: string,
    readonly props: Props,
    readonly instance: unknown,
    readonly children: ViewNode[] = [],
  ) {}
  with = (props: Props = {}, children = this.children) =>
    new ViewNode(this.tag, this.kind, {...this.props, ...props}, this.instance, [...children])
}

let handler: Handler | undefined
let shown: ViewNode[] = []
/** What was told of a view already, so that it's told once. */
const told = new Map<number, unknown>()
/** Styles that animations have set since, past React. */
export const animated = new Map<number, Props>()

const emit = ({tag, instance}: ViewNode, type: string, event: object = {}) => handler?.(instance, type, {target: tag, ...event})

const loadPicture = async (node: ViewNode, uri: string) => {
  await later(undefined)
  try {
    if (uri.startsWith('file://')) readFile(uri)
    emit(node, 'topLoad', {source: {uri, width: 700, height: 1000}})
  } catch (error) {
    emit(node, 'topError', {error: String(error)})
  }
}

const tell = (node: ViewNode) => {
  const [source] = [node.props.source ?? node.props.src].flat() as {uri?: string}[]
  const news = node.kind === 'RCTImageView' ? source?.uri : true
  if (told.get(node.tag) !== news) {
    told.set(node.tag, news)
    if (node.kind === 'RCTImageView' && source?.uri) void loadPicture(node, source.uri)
    if (node.kind === 'RNCSafeAreaProvider') void later(0).then(() => emit(node, 'topInsetsChange', {insets, frame}))
    if (node.props.onLayout) void later(0).then(() => emit(node, 'topLayout', {layout: frame}))
  }
  node.children.forEach(tell)
}

const box = [0, 0, frame.width, frame.height] as const

/** Lays nothing out: every view fills the screen. */
export const fabric = {
  createNode: (tag: number, kind: string, _root: number, props: Props, instance: unknown) =>
    new ViewNode(tag, kind, props ?? {}, instance),
  cloneNode: (node: ViewNode) => node.with(),
  cloneNodeWithNewProps: (node: ViewNode, props: Props) => node.with(props),
  cloneNodeWithNewChildren: (node: ViewNode, children: ViewNode[] = []) => node.with({}, children),
  cloneNodeWithNewChildrenAndProps: (node: ViewNode, first: ViewNode[] | Props, second?: Props) =>
    Array.isArray(first) ? node.with(second, first) : node.with(first, []),
  createChildSet: () => [],
  appendChild: (parent: ViewNode, child: ViewNode) => void parent.children.push(child),
  appendChildToSet: (set: ViewNode[], child: ViewNode) => void set.push(child),
  completeRoot: (_root: number, set: ViewNode[]) => {
    shown = set
    set.forEach(tell)
  },
  registerEventHandler: (given: Handler) => void (handler = given),
  measure: (_: ViewNode, answer: (...box: number[]) => void) => void later(0).then(() => answer(...box, 0, 0)),
  measureInWindow: (_: ViewNode, answer: (...box: number[]) => void) => void later(0).then(() => answer(...box)),
  measureLayout: (_: ViewNode, _to: ViewNode, _fail: unknown, answer: (...box: number[]) => void) => answer(...box),
  getBoundingClientRect: () => box,
  compareDocumentPosition: () => 0,
  findNodeAtPoint: () => null,
  findShadowNodeByTag_DEPRECATED: () => null,
  configureNextLayoutAnimation: () => undefined,
  sendAccessibilityEvent: () => undefined,
  setNativeProps: () => undefined,
  dispatchCommand: () => undefined,
  setIsJSResponder: () => undefined,
  unstable_DefaultEventPriority: 32,
  unstable_DiscreteEventPriority: 2,
  unstable_ContinuousEventPriority: 8,
  unstable_IdleEventPriority: 268435456,
  unstable_getCurrentEventPriority: () => 32,
}

export type Found = {node: ViewNode; /** From the outermost. */ parents: ViewNode[]}

export const findAll = (matches: (node: ViewNode) => boolean, nodes = shown, parents: ViewNode[] = []): Found[] =>
  nodes.flatMap(node => [...(matches(node) ? [{node, parents}] : []), ...findAll(matches, node.children, [...parents, node])])

export const textOf = (node: ViewNode): string =>
  node.kind === 'RCTRawText' ? String(node.props.text) : node.children.map(textOf).join('')

/** What a hosted page says to the application. */
export const post = (page: ViewNode, message: object) => {
  const {uri: url} = page.props.newSource as {uri: string}
  emit(page, 'topMessage', {data: JSON.stringify(message), url})
}

const touch = (node: ViewNode, isDown: boolean) => {
  const point = {locationX: 5, locationY: 5, pageX: 5, pageY: 5, identifier: 1, timestamp: now(), target: node.tag, force: 0}
  const down = isDown ? [point] : []
  emit(node, isDown ? 'topTouchStart' : 'topTouchEnd', {...point, touches: down, targetTouches: down, changedTouches: [point]})
}

export const press = async (node: ViewNode) => {
  touch(node, true)
  await later(undefined, 60)
  touch(node, false)
}
