export interface SliderProps {
  'aria-label': string
  minimumValue: number
  maximumValue: number
  /** Defaults to 1. */
  step?: number
  value: number
  /** Called for every value while the user drags the slider. */
  onValueChange: (value: number) => void
}
