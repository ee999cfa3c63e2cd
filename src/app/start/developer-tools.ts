import {lazy} from 'react'

/** Releases and phones do without: there `metro.config.js` leaves this file out, and the name stands for nothing. */
export const developerTools: {Gallery?: React.ComponentType; exposeStandIns: () => void} | undefined = {
  Gallery: /[?&]gallery\b/.test(globalThis.location?.search ?? '')
    ? lazy(async () => ({default: (await import('#/app/gallery/Gallery')).Gallery}))
    : undefined,
  exposeStandIns: () => void import('#/platform/stand-ins').then(standIns => standIns.exposeStandIns()),
}
