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
import {useTripleTap} from '#/settings/rows/use-triple-tap'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'

import {getLicenses} from './licenses'
import {openAdsDebugging} from './open-ads-debugging'

/** Credits and licenses. */
export default function CreditSettings() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const licenses = getLicenses()
  useOpeningEvent(EAnalyticsEvent.OPENED_CREDITS_SETTINGS)
  const openDebugging = useTripleTap(openAdsDebugging)
  const openCompanyPage = () => {
    reportEvent(EAnalyticsEvent.CLICKED_ORBEL_CREDITS)
    // The contact page of Orbel. The backend's name for it is also the name of the screen that displays it.
    const companyPage = REDIRECTIONS.CREDITS
    const params = {type: companyPage, activeName: EAppRouteName.CREDIT_SETTINGS}
    openIfOnline(() => openSettingsScreen(navigation, companyPage, params))
  }
  return (
    <ScrollWrap>
      <SettingsSection title={t('settings.credits.title')}>
        <SettingsItem
          label={t('settings.credits.content.orbelname')}
          value={t('settings.credits.content.orbelrole')}
          onLabelPress={openCompanyPage}
          onValuePress={openDebugging}
          noBottomSeparator
        />
      </SettingsSection>
      <Licenses title={t('settings.credits.sdk')} licenses={licenses.filter(({type}) => type === 'sdk')} />
      <Licenses title={t('settings.credits.font')} licenses={licenses.filter(({type}) => type === 'font')} />
    </ScrollWrap>
  )
}

const Licenses = ({title, licenses}: {title: string; licenses: License[]}) =>
  licenses.length > 0 && (
    <SettingsSection title={title}>
      {licenses.map(({key, name, licenseName, url}, index) => (
        <SettingsItem
          key={key}
          label={name}
          value={licenseName}
          onLabelPress={() => openIfOnline(() => void links.open(url).catch(() => undefined))}
          noBottomSeparator={index === licenses.length - 1}
        />
      ))}
    </SettingsSection>
  )

function openIfOnline(open: () => void) {
  if (isInternetAccessible()) open()
  else alert(t('settings.noInternet.title'), t('settings.credits.noInternet'), /* cancelable */ true)
}
