import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native'
import {useSelector} from 'react-redux'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {type AutomaticDownloadFlags, selectAutomaticDownload, setAutomaticDownload} from '#/core/settings/reader-settings'
import {Store} from '#/core/store/store'
import {t} from '#/i18n/translate'
import {openFaq} from '#/settings/help/open-faq'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ScrollWrap} from '#/ui/layout/wraps'
import {ItemSeparator} from '#/ui/list/separators'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {ToggleItem} from '#/ui/list/ToggleItem'
import {InlineLink} from '#/ui/text/InlineLink'
import {StyledText} from '#/ui/text/StyledText'
import {makeStyles} from '#/ui/theme/make-styles'

const getText = (name: string) => t(`settings.automaticDownload.content.${name}`)

/** Settings for the automatic download of new editions. */
export default function AutomaticDownloadSettings() {
  const styles = useStyles()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const flags = useSelector(selectAutomaticDownload)
  useOpeningEvent(EAnalyticsEvent.OPENED_AUTOMATIC_DOWNLOAD_SETTINGS)

  const updateFlags = (changedFlags: Partial<AutomaticDownloadFlags>) =>
    void Store.dispatch(setAutomaticDownload({...flags, ...changedFlags}))
  const setEnabled = (enabled: boolean) => {
    updateFlags({enabled})
    reportEvent(EAnalyticsEvent.TOGGLE_AUTOMATIC_DOWNLOAD, {isAutomaticDownloadOn: enabled})
  }
  return (
    <ScrollWrap>
      <SettingsSection addBottomPadding={false}>
        <ToggleItem
          label={getText('enable')}
          description={getText('description')}
          value={flags.enabled}
          onValueChange={setEnabled}
        />
        <ItemSeparator />
        <ToggleItem
          label={getText('mobileDataEnabled')}
          description={getText('mobileDataDescription')}
          value={flags.mobileDataEnabled}
          disabled={!flags.enabled}
          onValueChange={mobileDataEnabled => updateFlags({mobileDataEnabled})}
        />
      </SettingsSection>
      <StyledText style={styles.note}>
        {getText('toggleEnabled').trimEnd()} <InlineLink onPress={() => openFaq(navigation)}>{getText('faqContent')}</InlineLink>
      </StyledText>
    </ScrollWrap>
  )
}

const useStyles = makeStyles(({margins, x: {automaticDownloadSettings}}) => ({
  note: {...automaticDownloadSettings.footer, margin: margins.m},
}))
