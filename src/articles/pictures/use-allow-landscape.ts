import {useEffect} from 'react'

import {lockOrientationToPortrait} from '#/core/device/window-info'
import {orientation} from '#/platform/orientation'

/** How many times images have been opened. */
let openCount = 0

/** Allows landscape while images are open, even if the app is locked to portrait. */
export function useAllowLandscape() {
  useEffect(() => {
    if (!lockOrientationToPortrait) return
    openCount++
    const countWhenOpened = openCount
    let wereImagesClosed = false
    const lockPortrait = () => void orientation.lockPortrait().catch(() => undefined)
    // `unlock` may complete after the images were closed. The orientation is then locked again, unless images were reopened.
    const relockIfClosed = () => {
      const wereImagesReopened = openCount > countWhenOpened
      if (wereImagesClosed && !wereImagesReopened) lockPortrait()
    }
    void orientation.unlock().then(relockIfClosed, () => undefined)
    return () => {
      wereImagesClosed = true
      lockPortrait()
    }
  }, [])
}
