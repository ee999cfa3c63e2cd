import {useNavigation} from '@react-navigation/native'
import {useWindowDimensions} from 'react-native'

import type {AManifest} from '#/catalogue/manifest/manifest'
import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {t} from '#/i18n/translate'
import {reportEditionEvent} from '#/reader/edition/reading-report'
import {isSunday} from '#/reader/header/edition-date'
import {Touchable} from '#/ui/buttons/Touchable'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {SectionCloseIcon} from '#/ui/icons/icons'
import {ClientLogoReader, ClientLogoSunday} from '#/ui/icons/logos'
import {useTheme} from '#/ui/theme/theme-context'
import {getHeaderLogoHeight} from '#/ui/widgets/header-logo-height'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

interface Props {
  id: PublicationIdentifier
  manifest: AManifest
  /** Scrolls to the first section. */
  scrollToStart: () => void
}

/**
 * A header with the newspaper's logo and a close button. A tap on the logo scrolls to the first section, if this is enabled in
 * the configuration.
 */
export function SectionsHeader({id, manifest, scrollToStart}: Props) {
  const navigation = useNavigation()
  const window = useWindowDimensions()
  const {margins} = useTheme()
  const {header, goBackToFirstPage} = config.sections
  const logoProps = {
    isSunday: isSunday(manifest.publicationDateTimezoneAgnostic),
    onPress: goBackToFirstPage ? scrollToStart : undefined,
  }
  const close = () => {
    reportEditionEvent(id, EAnalyticsEvent.CLICKED_CLOSE_EDITION_NAVIGATION)
    navigation.goBack()
  }
  return (
    <ScreenHeader
      title={t('viewer.nav.buttons.sections.label')}
      left={header.left === 'logo' && <SectionsLogo {...logoProps} leftAligned width="100%" marginLeft={margins.m} />}
      // The title is only for screen readers. It would be displayed if `middle` were undefined.
      middle={header.middle === 'logo' ? <SectionsLogo {...logoProps} width={window.width / 2} /> : <></>}
      right={
        <HeaderButton
          icon={<SectionCloseIcon />}
          label={t('viewer.nav.buttons.editionsclose.label')}
          aria-label={t('viewer.nav.buttons.editionsclose.aLabel')}
          showLabelOnlyOnLargeScreens
          onPress={close}
        />
      }
    />
  )
}

/** Smallest height in points that is easy to tap. */
const MIN_TOUCH_SIZE = 44

interface LogoProps {
  isSunday: boolean
  onPress?: () => void
  width: number | '100%'
  leftAligned?: boolean
  marginLeft?: number
}

function SectionsLogo({isSunday, onPress, width, leftAligned = false, marginLeft}: LogoProps) {
  const Logo = isSunday ? ClientLogoSunday : ClientLogoReader
  const height = getHeaderLogoHeight()
  return (
    <Touchable
      aria-label={config.appName}
      disabled={!onPress}
      onPress={onPress}
      hitSlop={(MIN_TOUCH_SIZE - height) / 2}
      style={{width, height, marginLeft}}
    >
      <Logo leftAligned={leftAligned} />
    </Touchable>
  )
}
