import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native'

import {REDIRECTIONS} from '#/backend/redirections'
import type {License} from '#/core/config/groups/start-up'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {links} from '#/platform/links'
import {openSettingsScreen} from '#/settings/frame/open-pane'
import {SettingsItem} from '#/settings/rows/SettingsItem'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {useTapSeries} from '#/settings/rows/use-tap-series'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'

import {getLicenses} from './licenses'
import {openAdsDebugging} from './open-ads-debugging'

/** Credits and licenses. */
export default function CreditSettings() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const licenses = getLicenses()
  useOpeningEvent(EAnalyticsEvent.OPENED_CREDITS_SETTINGS)
  const openDebugging = useTapSeries(openAdsDebugging)
  const openMaker = () => {
    reportEvent(EAnalyticsEvent.CLICKED_ORBEL_CREDITS)
    const params = {type: REDIRECTIONS.CREDITS, activeName: EAppRouteName.CREDIT_SETTINGS}
    whenOnline(() => openSettingsScreen(navigation, REDIRECTIONS.CREDITS, params))
  }
  return (
    <ScrollWrap>
      <SettingsSection title={t('settings.credits.title')}>
        <SettingsItem
          label={t('settings.credits.content.orbelname')}
          value={t('settings.credits.content.orbelrole')}
          onLabelPress={openMaker}
          onValuePress={openDebugging}
          noBottomSeparator
        />
      </SettingsSection>
      <Licenses title={t('settings.credits.sdk')} entries={licenses.filter(({type}) => type === 'sdk')} />
      <Licenses title={t('settings.credits.font')} entries={licenses.filter(({type}) => type === 'font')} />
    </ScrollWrap>
  )
}

const Licenses = ({title, entries}: {title: string; entries: License[]}) =>
  entries.length > 0 && (
    <SettingsSection title={title}>
      {entries.map(({key, name, licenseName, url}, index) => (
        <SettingsItem
          key={key}
          label={name}
          value={licenseName}
          onLabelPress={() => whenOnline(() => void links.open(url).catch(() => undefined))}
          noBottomSeparator={index === entries.length - 1}
        />
      ))}
    </SettingsSection>
  )

function whenOnline(open: () => void) {
  if (isInternetAccessible()) open()
  else alert(t('settings.noInternet.title'), t('settings.credits.noInternet'), true)
}
