import {useEffect, useState} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {triggerEmail} from '#/core/mail/mail'
import {triggerPhoneCall} from '#/core/mail/phone-call'
import {RemoteConfigService} from '#/core/remote-config/remote-config-service'
import {t} from '#/i18n/translate'
import {createMailErrorHandler} from '#/settings/feedback/mail-error-handler'
import {SettingsItem} from '#/settings/rows/SettingsItem'
import {SettingsSection} from '#/ui/list/SettingsSection'

const getText = (name: string) => t(`settings.help.content.contactInformation.${name}`)
const toText = (value: unknown) => (typeof value === 'string' ? value : '')

/** The publisher's phone number and email address. Displays nothing if the remote configuration contains neither. */
export function ContactPublisher() {
  const [{phone, email}, setContact] = useState({phone: '', email: ''})
  useEffect(() => {
    void RemoteConfigService.getPublisherContactInformation().then(contact =>
      setContact({phone: toText(contact.phone), email: toText(contact.email)}),
    )
  }, [])
  if (!phone && !email) return null
  return (
    <SettingsSection>
      {!!phone && (
        <SettingsItem
          label={getText('callUs')}
          value={phone}
          onValuePress={() => callPublisher(phone)}
          noBottomSeparator={!email}
        />
      )}
      {!!email && (
        <SettingsItem label={getText('email')} value={email} onValuePress={() => writeToPublisher(email)} noBottomSeparator />
      )}
    </SettingsSection>
  )
}

function callPublisher(number: string) {
  reportEvent(EAnalyticsEvent.CLICKED_CONTACT_PUBLISHER_PHONE)
  triggerPhoneCall(number).catch(error => {
    reportEvent(EAnalyticsEvent.UNEXPECTED_BEHAVIOUR, {
      where: 'HelpSettings component',
      action: 'Make phone call (contact information)',
      issue: `Unable to trigger phone call system prompt. Error: ${error?.message ?? error}`,
    })
    alert(getText('errorMessages.error'), getText('errorMessages.unableToMakePhoneCall'))
  })
}

function writeToPublisher(email: string) {
  reportEvent(EAnalyticsEvent.CLICKED_CONTACT_PUBLISHER_EMAIL)
  void triggerEmail(email, '', '', createMailErrorHandler('HelpSettings component', 'Send email (contact information)'))
}
