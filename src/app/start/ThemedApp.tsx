import {lazy, Suspense} from 'react'

import {CMPManager} from '#/advertising/consent/cmp-manager'
import {DeeplinkHandler} from '#/app/links/DeeplinkHandler'
import {AppNavigator} from '#/app/navigation/AppNavigator'
import {DialogHost} from '#/ui/dialogs/DialogHost'
import {AdHocModal} from '#/ui/modals/AdHocModal'
import {OrbelThemeProvider} from '#/ui/theme/OrbelThemeProvider'

import {GlobalGate} from './GlobalGate'

/** Built into the development version only. */
const Gallery =
  process.env.EXPO_PUBLIC_DEVELOPMENT === '1' && /[?&]gallery\b/.test(globalThis.location?.search ?? '')
    ? lazy(async () => ({default: (await import('#/app/gallery/Gallery')).Gallery}))
    : undefined

const ConsentHost = CMPManager.getInstance().getHostComponent()

export function ThemedApp() {
  if (Gallery) {
    return (
      <OrbelThemeProvider>
        <Suspense>
          <Gallery />
        </Suspense>
        <DialogHost />
      </OrbelThemeProvider>
    )
  }
  return (
    <OrbelThemeProvider>
      <DeeplinkHandler>
        <GlobalGate>
          <AppNavigator />
          <AdHocModal />
        </GlobalGate>
        {ConsentHost && <ConsentHost />}
      </DeeplinkHandler>
      <DialogHost />
    </OrbelThemeProvider>
  )
}
