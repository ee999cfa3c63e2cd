import {View} from 'react-native'
import {SafeAreaProvider} from 'react-native-safe-area-context'

import {getPreferredTheme, setPreference, type ThemePreference} from '#/core/theme-preference'
import {FlexButton} from '#/ui/buttons/FlexButton'
import {StyledButtonText} from '#/ui/buttons/StyledButton'
import {DialogHost} from '#/ui/dialogs/DialogHost'
import {ScrollWrap} from '#/ui/layout/wraps'
import {AdHocModal} from '#/ui/modals/AdHocModal'
import {PopupContextProvider} from '#/ui/popup/popup-context'
import {OrbelThemeProvider} from '#/ui/theme/OrbelThemeProvider'

import {ButtonGallery} from './ButtonGallery'
import {DialogGallery} from './DialogGallery'
import {ModalGallery} from './ModalGallery'
import {GalleryPopupHost, PopupGallery} from './PopupGallery'
import {TextGallery} from './TextGallery'

const preferences: ThemePreference[] = ['light', 'dark', 'system']

/** Every building block of the kit, to look at and to use. */
export function Gallery() {
  return (
    <SafeAreaProvider>
      <PopupContextProvider>
        <OrbelThemeProvider>
          <ScrollWrap>
            <View style={{flexDirection: 'row', padding: 11}}>
              {preferences.map(name => (
                <FlexButton key={name} onPress={() => setPreference({...getPreferredTheme(), userPreference: name})}>
                  <StyledButtonText>{name}</StyledButtonText>
                </FlexButton>
              ))}
            </View>
            <TextGallery />
            <ButtonGallery />
            <ModalGallery />
            <PopupGallery />
            <DialogGallery />
          </ScrollWrap>
          <GalleryPopupHost />
          <AdHocModal />
          <DialogHost />
        </OrbelThemeProvider>
      </PopupContextProvider>
    </SafeAreaProvider>
  )
}
