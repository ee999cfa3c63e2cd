import {useEffect} from 'react'

import {lockOrientationToPortrait} from '#/core/device/window-facts'
import {orientation} from '#/platform/orientation'

let latest = 0

/** Pictures may be turned on their side also where the application otherwise stays upright. */
export function useRotation() {
  useEffect(() => {
    if (!lockOrientationToPortrait) return
    const run = ++latest
    let hasEnded = false
    const lock = () => void orientation.lockPortrait().catch(() => undefined)
    // An answer that comes after the end must not leave the application free.
    const unlocked = () => hasEnded && run === latest && lock()
    void orientation.unlock().then(unlocked, () => undefined)
    return () => {
      hasEnded = true
      lock()
    }
  }, [])
}
