import {View} from 'react-native'

import {PopupHost} from '#/app/navigation/PopupHost'
import {getPreferredTheme, setPreference, type ThemePreference} from '#/core/settings/theme-preference'
import {ScrollWrap} from '#/ui/layout/wraps'
import {AdHocModal} from '#/ui/modals/AdHocModal'
import {HorizontalSwiper} from '#/ui/swiper/HorizontalSwiper'
import {usePreference} from '#/ui/theme/preference-hooks'

import {ButtonGallery} from './ButtonGallery'
import {DialogGallery} from './DialogGallery'
import {ErrorGallery} from './ErrorGallery'
import {HeaderGallery} from './HeaderGallery'
import {IconGallery} from './IconGallery'
import {InputGallery} from './InputGallery'
import {LogoGallery} from './LogoGallery'
import {MenuGallery} from './MenuGallery'
import {ModalGallery} from './ModalGallery'
import {PageViewGallery} from './PageViewGallery'
import {PickerGallery} from './PickerGallery'
import {PopupGallery} from './PopupGallery'
import {ProgressGallery} from './ProgressGallery'
import {RowGallery} from './RowGallery'
import {SettingsGallery} from './SettingsGallery'
import {SwiperGallery} from './SwiperGallery'
import {TextGallery} from './TextGallery'

const modes: Record<ThemePreference, string> = {light: 'Light', dark: 'Dark', system: 'As the device'}
const preferences = Object.keys(modes) as ThemePreference[]

/** The viewer for printed pages needs the whole window, so it is displayed without the other components. */
const isPageViewerRequestedByUrl = globalThis.location?.search.includes('gallery=page-view')

/** A live catalogue of all UI components. */
export function Gallery() {
  const preference = usePreference()
  if (isPageViewerRequestedByUrl) return <PageViewGallery />
  return (
    <>
      <HorizontalSwiper
        center
        renderType="pill"
        data={Object.values(modes)}
        activeIndex={preferences.indexOf(preference)}
        onSelect={(_, index) => setPreference({...getPreferredTheme(), userPreference: preferences[index] ?? 'system'})}
      />
      <ScrollWrap>
        <View style={{width: '100%', maxWidth: 720, alignSelf: 'center'}}>
          <TextGallery />
          <ButtonGallery />
          <HeaderGallery />
          <SwiperGallery />
          <RowGallery />
          <MenuGallery />
          <PickerGallery />
          <SettingsGallery />
          <InputGallery />
          <ProgressGallery />
          <ErrorGallery />
          <ModalGallery />
          <PopupGallery />
          <DialogGallery />
          <LogoGallery />
          <IconGallery />
        </View>
      </ScrollWrap>
      <PopupHost />
      <AdHocModal />
    </>
  )
}
