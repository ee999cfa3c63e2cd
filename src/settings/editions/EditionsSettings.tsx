import {useSelector} from 'react-redux'

import {config} from '#/core/config/config'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {selectDownloadPublicationIdentifiersMemo} from '#/downloads/state/publication-selectors'
import {t} from '#/i18n/translate'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ScrollWrap} from '#/ui/layout/wraps'
import {Label} from '#/ui/list/settings-texts'
import {SingleLinePressableWrap} from '#/ui/list/settings-wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'
import {DefaultText} from '#/ui/text/DefaultText'
import {makeStyles} from '#/ui/theme/make-styles'
import {useTokens} from '#/ui/theme/theme-context'

import {confirmRemoval} from './confirm-removal'
import {ReadingBehaviour} from './ReadingBehaviour'
import {Retention} from './Retention'
import {useUsedStorage} from './use-used-storage'

const getText = (name: string) => t(`settings.editions.content.${name}`)

/** Settings for editions on the device: how long they are kept, and how they are opened. */
export default function EditionsSettings() {
  const tokens = useTokens()
  const styles = useStyles()
  const editions = useSelector(selectDownloadPublicationIdentifiersMemo)
  const usedStorage = useUsedStorage(editions)
  const isEmpty = editions.length === 0
  useOpeningEvent(EAnalyticsEvent.OPENED_MANAGE_EDITIONS_SETTINGS)
  return (
    <ScrollWrap>
      <SettingsSection title={getText('keepEditions')}>
        <Retention />
      </SettingsSection>
      <SettingsSection>
        <SingleLinePressableWrap
          disabled={isEmpty}
          onPress={() => confirmRemoval(editions, usedStorage.text, usedStorage.clear)}
          testID="EditionsSettings-DeleteAll"
        >
          <Label text={getText('deleteAll')} color={isEmpty ? tokens.ColorTextInactive : tokens.ColorTextAlert} />
        </SingleLinePressableWrap>
      </SettingsSection>
      {config.readingPreferences.allowReadingBehaviourModifications && (
        <SettingsSection title={getText('readingBehaviour.title')}>
          <ReadingBehaviour />
        </SettingsSection>
      )}
      <DefaultText
        role="status"
        style={styles.footer}
        text={t('settings.editions.content.edition', {memory: usedStorage.text, count: editions.length})}
      />
    </ScrollWrap>
  )
}

const useStyles = makeStyles(({tokens, margins, fontSizes}) => ({
  footer: {padding: margins.m, textAlign: 'center', fontSize: fontSizes.s, color: tokens.ColorTextSubdued},
}))
