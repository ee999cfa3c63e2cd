export interface IconParams {
  color?: string
  accentColor?: string
  /** Edge length in layout pixels, for the icons that scale. */
  size?: number
  leftAligned?: boolean
  darkMode?: boolean
}

/** A drawing: the same parameters always give the same SVG markup. */
export type IconFunction = (params: IconParams) => string

export type IconSet = Readonly<Record<string, IconFunction>>
