import {Suspense} from 'react'

import {CMPManager} from '#/advertising/consent/cmp-manager'
import {DeeplinkHandler} from '#/app/links/DeeplinkHandler'
import {AppNavigator} from '#/app/navigation/AppNavigator'
import {DialogHost} from '#/ui/dialogs/DialogHost'
import {AdHocModal} from '#/ui/modals/AdHocModal'
import {OrbelThemeProvider} from '#/ui/theme/OrbelThemeProvider'

import {developerTools} from './developer-tools'
import {GlobalGate} from './GlobalGate'

const Gallery = developerTools?.Gallery
const ConsentHost = CMPManager.getInstance().getHostComponent()

/** The whole app. In development builds, the catalogue of UI components can be displayed instead. */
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
