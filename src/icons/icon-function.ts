export interface IconParams {
  color?: string
  accentColor?: string
  /** Edge length in points, for icons that can be scaled. */
  size?: number
  leftAligned?: boolean
  darkMode?: boolean
}

/** Returns SVG markup, always the same for the same parameters. */
export type IconFunction = (params: IconParams) => string

export type IconSet = Readonly<Record<string, IconFunction>>
