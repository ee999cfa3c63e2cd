import {lazy} from 'react'

/** Undefined in release builds and on phones, where `metro.config.js` excludes this file. */
export const developerTools: {Gallery?: React.ComponentType; exposeStandIns: () => void} | undefined = {
  Gallery: /[?&]gallery\b/.test(globalThis.location?.search ?? '')
    ? lazy(async () => ({default: (await import('#/app/gallery/Gallery')).Gallery}))
    : undefined,
  exposeStandIns: () => void import('#/platform/expose-mocks').then(standIns => standIns.exposeMocks()),
}
