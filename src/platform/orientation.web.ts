import type {Orientation} from './orientation.types'

const landscape = window.matchMedia('(orientation: landscape)')

const getCurrent = () => (landscape.matches ? 'landscape' : 'portrait')

/** Pages can't lock the orientation. */
export const orientation: Orientation = {
  getCurrent,
  onChange: listener => {
    const report = () => listener(getCurrent())
    landscape.addEventListener('change', report)
    return () => landscape.removeEventListener('change', report)
  },
  lockPortrait: async () => undefined,
  unlock: async () => undefined,
}
