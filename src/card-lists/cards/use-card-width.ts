import {device} from '#/platform/device'
import {useTheme} from '#/ui/theme/theme-context'
import {useWindowValue} from '#/ui/use-window-value'

const getShortestDeviceLength = () => {
  const {width, height} = device.getWindowSize()
  return Math.min(width, height)
}

/** Outside a grid, a card is at most as wide as the device in portrait. */
export function useMaxCardWidth(partOfGrid: boolean) {
  const {margins} = useTheme()
  const shortestDeviceLength = useWindowValue(getShortestDeviceLength)
  return partOfGrid ? undefined : shortestDeviceLength - margins.m
}
