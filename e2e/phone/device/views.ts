export type Props = Record<string, unknown>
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

interface Screen {
  shown: ViewNode[]
  /** How often the application has changed it. */
  commits: number
  handler?: Handler
}
export const screen: Screen = {shown: [], commits: 0}

/** Tells the application what happened to a view. */
export const emit = ({tag, instance}: ViewNode, type: string, event: object = {}) =>
  screen.handler?.(instance, type, {target: tag, ...event})

export type Found = {node: ViewNode; /** From the outermost. */ parents: ViewNode[]}

export const findAll = (matches: (node: ViewNode) => boolean, nodes = screen.shown, parents: ViewNode[] = []): Found[] =>
  nodes.flatMap(node => [...(matches(node) ? [{node, parents}] : []), ...findAll(matches, node.children, [...parents, node])])

export const textOf = (node: ViewNode): string =>
  node.kind === 'RCTRawText' ? String(node.props.text) : node.children.map(textOf).join('')
