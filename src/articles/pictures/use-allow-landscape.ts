import {useEffect} from 'react'

import {lockOrientationToPortrait} from '#/core/device/window-info'
import {orientation} from '#/platform/orientation'

let latest = 0

/** Allows landscape while images are open, even if the app is locked to portrait. */
export function useAllowLandscape() {
  useEffect(() => {
    if (!lockOrientationToPortrait) return
    const run = ++latest
    let hasEnded = false
    const lock = () => void orientation.lockPortrait().catch(() => undefined)
    // If `unlock` completes after the images were closed, the orientation is locked again.
    const unlocked = () => hasEnded && run === latest && lock()
    void orientation.unlock().then(unlocked, () => undefined)
    return () => {
      hasEnded = true
      lock()
    }
  }, [])
}
