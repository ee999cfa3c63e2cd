import {lazy} from 'react'

/** Undefined in release builds and on phones, where `metro.config.js` excludes this file. */
export const developerTools: {Gallery?: React.ComponentType; exposeMocks: () => void} | undefined = {
  Gallery: /[?&]gallery\b/.test(globalThis.location?.search ?? '')
    ? lazy(async () => ({default: (await import('#/app/gallery/Gallery')).Gallery}))
    : undefined,
  exposeMocks: () => void import('#/platform/expose-mocks').then(({exposeMocks}) => exposeMocks()),
}
