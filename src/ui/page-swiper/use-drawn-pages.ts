import {useEffect, useState} from 'react'

/** A swipe that follows at once isn't held up, and the first page has the device for itself. */
const AT_LEISURE = 350

/** Which pages are drawn: the one on screen, and its neighbours once it has been there for a while. */
export function useDrawnPages(settled: number, neighbours: number) {
  const [centre, setCentre] = useState<number>()
  useEffect(() => {
    const timer = setTimeout(setCentre, AT_LEISURE, settled)
    return () => clearTimeout(timer)
  }, [settled])
  return (index: number) => index === settled || (centre !== undefined && Math.abs(index - centre) <= neighbours)
}
