export type Props = Record<string, unknown>
type Handler = (instance: unknown, type: string, event: object) => void

/** A node of React Native's shadow tree. */
export class ViewNode {
  /** This property tells Reanimated not to copy the object. */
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

interface Screen {
  shown: ViewNode[]
  /** React Native's id of the newest screen. */
  rootTag: number
  /** Whether the system has closed the screen and kept the process. */
  isClosed?: boolean
  /** How often React has committed changes. */
  commits: number
  handler?: Handler
}
export const screen: Screen = {shown: [], rootTag: 1, commits: 0}

/** Emits an event of a view to the app. */
export const emit = ({tag, instance}: ViewNode, type: string, event: object = {}) =>
  screen.handler?.(instance, type, {target: tag, ...event})

export type Found = {node: ViewNode; /** Starts with the outermost view. */ parents: ViewNode[]}

export const findAll = (matches: (node: ViewNode) => boolean, nodes = screen.shown, parents: ViewNode[] = []): Found[] =>
  nodes.flatMap(node => [...(matches(node) ? [{node, parents}] : []), ...findAll(matches, node.children, [...parents, node])])

export const textOf = (node: ViewNode): string =>
  node.kind === 'RCTRawText' ? String(node.props.text) : node.children.map(textOf).join('')
