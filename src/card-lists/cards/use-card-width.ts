import {device} from '#/platform/device'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowFact} from '#/ui/use-window-fact'

const readShortestLength = () => {
  const {width, height} = device.getWindowSize()
  return Math.min(width, height)
}

/** A card alone in its row stays as narrow as on an upright device. */
export function useMaxCardWidth(partOfGrid: boolean) {
  const {margins} = useTheme()
  const shortestDeviceLength = useWindowFact(readShortestLength)
  return partOfGrid ? undefined : shortestDeviceLength - margins.m
}
