export interface SliderProps {
  'aria-label': string
  minimumValue: number
  maximumValue: number
  /** 1 when absent. */
  step?: number
  value: number
  /** Hears of every value on the way. */
  onValueChange: (value: number) => void
}
