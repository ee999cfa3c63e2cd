import {useEffect} from 'react'

import {lockOrientationToPortrait} from '#/core/device/window-info'
import {orientation} from '#/platform/orientation'

let latestRun = 0

/** Allows landscape while images are open, even if the app is locked to portrait. */
export function useAllowLandscape() {
  useEffect(() => {
    if (!lockOrientationToPortrait) return
    const run = ++latestRun
    let wereImagesClosed = false
    const lockPortrait = () => void orientation.lockPortrait().catch(() => undefined)
    // If `unlock` completes after the images were closed, the orientation is locked again.
    const relockIfClosed = () => wereImagesClosed && run === latestRun && lockPortrait()
    void orientation.unlock().then(relockIfClosed, () => undefined)
    return () => {
      wereImagesClosed = true
      lockPortrait()
    }
  }, [])
}
