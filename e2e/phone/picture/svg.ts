import type {ViewNode} from '../device/views'
import {colorOf, escape, type Props} from './css'

const shapes: Record<string, [tag: string, ...facts: string[]]> = {
  RNSVGGroup: ['g'],
  RNSVGPath: ['path', 'd'],
  RNSVGCircle: ['circle', 'cx', 'cy', 'r'],
  RNSVGEllipse: ['ellipse', 'cx', 'cy', 'rx', 'ry'],
  RNSVGRect: ['rect', 'x', 'y', 'width', 'height', 'rx', 'ry'],
  RNSVGLine: ['line', 'x1', 'y1', 'x2', 'y2'],
  RNSVGDefs: ['defs'],
  RNSVGClipPath: ['clipPath'],
  RNSVGMask: ['mask'],
}

/** In `react-native-svg`, the type of a brush that refers to a gradient or pattern. */
const REFERENCE = 1
const brushOf = (value: unknown) => {
  if (value === null) return 'none'
  if (typeof value !== 'object') return colorOf(value)
  const {type = 0, payload, brushRef} = value as {type?: number; payload?: unknown; brushRef?: string}
  if (type === REFERENCE) return `url(#${brushRef})`
  return type > REFERENCE ? 'currentColor' : colorOf(payload)
}

const pick = (names: string[] | undefined, value: unknown) => names?.[value as number] ?? value

const attributesOf = (props: Props) => {
  // `propList` names the properties that the app has set. All others contain default values, which must not override those of the
  // parent.
  const own = new Set(props.propList as string[] | undefined)
  const brush = (name: string) => (own.has(name) ? brushOf(props[name]) : undefined)
  return {
    fill: brush('fill'),
    stroke: brush('stroke'),
    'fill-opacity': props.fillOpacity,
    'fill-rule': own.has('fillRule') && props.fillRule === 0 ? 'evenodd' : undefined,
    'stroke-width': props.strokeWidth,
    'stroke-opacity': props.strokeOpacity,
    'stroke-miterlimit': props.strokeMiterlimit,
    'stroke-linecap': pick(['butt', 'round', 'square'], props.strokeLinecap),
    'stroke-linejoin': pick(['miter', 'round', 'bevel'], props.strokeLinejoin),
    opacity: props.opacity,
    transform: props.matrix && `matrix(${String(props.matrix)})`,
    'clip-path': props.clipPath && `url(#${props.clipPath})`,
    mask: props.mask && `url(#${props.mask})`,
    id: props.name,
  }
}

const write = (attributes: Props) =>
  Object.entries(attributes)
    .flatMap(([name, value]) => (value == null ? [] : [`${name}="${escape(value)}"`]))
    .join(' ')

const drawShape = ({kind, props, children}: ViewNode): string => {
  const inside = children.map(drawShape).join('')
  const [tag, ...facts] = shapes[kind] ?? []
  if (!tag) return inside
  const own = Object.fromEntries(facts.map(name => [name, props[name]]))
  return `<${tag} ${write({...attributesOf(props), ...own})}>${inside}</${tag}>`
}

/** Converts a view of `react-native-svg` to SVG markup. */
export const drawSvg = ({props, children}: ViewNode, width: number, height: number) => {
  const {minX = 0, minY = 0, vbWidth, vbHeight, align, meetOrSlice} = props
  const attributes = {
    ...{width, height, color: colorOf(props.color ?? props.tintColor) ?? 'black'},
    viewBox: vbWidth == null ? undefined : [minX, minY, vbWidth, vbHeight].join(' '),
    preserveAspectRatio: align && (align === 'none' ? align : `${align} ${meetOrSlice === 1 ? 'slice' : 'meet'}`),
  }
  return `<svg ${write(attributes)}>${children.map(drawShape).join('')}</svg>`
}
