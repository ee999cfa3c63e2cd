import {useNavigation} from '@react-navigation/native'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {t} from '#/i18n/translate'
import {ScreenHeader} from '#/ui/header/ScreenHeader'
import {SectionCloseIcon} from '#/ui/icons/icons'
import {HeaderButton} from '#/ui/widgets/HeaderButton'

export function SearchHeader() {
  const navigation = useNavigation()
  const close = () => {
    reportEvent(EAnalyticsEvent.CLOSED_SEARCH)
    navigation.goBack()
  }
  return (
    <ScreenHeader
      title={t('search.nav.title')}
      right={
        <HeaderButton
          testID="Search-Close"
          icon={<SectionCloseIcon />}
          label={t('search.nav.buttons.close.label')}
          aria-label={t('search.nav.buttons.close.aLabel')}
          showLabelOnlyOnLargeScreens
          onPress={close}
        />
      }
    />
  )
}
