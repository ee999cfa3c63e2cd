import type {Orientation} from './orientation.types'

const landscapeQuery = window.matchMedia('(orientation: landscape)')

const getCurrent = () => (landscapeQuery.matches ? 'landscape' : 'portrait')

/** Pages can't lock the orientation. */
export const orientation: Orientation = {
  getCurrent,
  onChange: listener => {
    const handleChange = () => listener(getCurrent())
    landscapeQuery.addEventListener('change', handleChange)
    return () => landscapeQuery.removeEventListener('change', handleChange)
  },
  lockPortrait: async () => undefined,
  unlock: async () => undefined,
}
