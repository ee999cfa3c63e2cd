import {device} from '#/platform/device'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowFact} from '#/ui/use-window-fact'

const readShortestLength = () => {
  const {width, height} = device.getWindowSize()
  return Math.min(width, height)
}

/** Outside a grid, a card is at most as wide as the device in portrait. */
export function useMaxCardWidth(partOfGrid: boolean) {
  const {margins} = useTheme()
  const shortestDeviceLength = useWindowFact(readShortestLength)
  return partOfGrid ? undefined : shortestDeviceLength - margins.m
}
