import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native'

import {config} from '#/core/config/config'
import {launchOnboardingFlow} from '#/core/config/title-services'
import {isInternetAccessible} from '#/core/device/connection-info'
import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {alert} from '#/core/failures/alert'
import {EAppRouteName} from '#/core/navigation/routes'
import {t} from '#/i18n/translate'
import {userFeedbackFlow} from '#/settings/feedback/feedback-flow'
import {createMailErrorHandler} from '#/settings/feedback/mail-error-handler'
import {useFeedbackSender} from '#/settings/feedback/use-feedback-sender'
import {LinkCard} from '#/settings/rows/LinkCard'
import {useOpeningEvent} from '#/settings/rows/use-opening-event'
import {ScrollWrap} from '#/ui/layout/wraps'
import {SettingsSection} from '#/ui/list/SettingsSection'

import {ContactPublisher} from './ContactPublisher'
import {openFaq} from './open-faq'

const getText = (name: string) => t(`settings.help.content.${name}`)

/** The FAQ and ways to contact support. */
export default function HelpSettings() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const {resumeFromSettings: onboardingType} = config.onboarding
  useOpeningEvent(EAnalyticsEvent.OPENED_HELP_SETTINGS)
  return (
    <ScrollWrap>
      <SettingsSection>
        <LinkCard
          title={getText('FAQ.title')}
          description={getText('FAQ.content')}
          linkText={getText('readFaq')}
          onLinkPress={() => openFaq(navigation)}
        />
      </SettingsSection>
      {!!config.contactEmail && <ReportProblem navigation={navigation} />}
      {!!onboardingType && <ResumeOnboarding type={onboardingType} />}
      <ContactPublisher />
    </ScrollWrap>
  )
}

function ReportProblem({navigation}: {navigation: NavigationProp<ParamListBase>}) {
  const senderDetails = useFeedbackSender()
  const reportProblem = () => {
    reportEvent(EAnalyticsEvent.CLICKED_REPORT_ISSUE_HELP)
    const request = {
      ...senderDetails,
      feedbackEmail: config.contactEmail,
      // "Report an issue", which is also the text of the link.
      subject: getText('email'),
      activeSettingsMenuItem: EAppRouteName.HELP_SETTINGS,
      onEmailError: createMailErrorHandler('HelpSettings component', 'Send email (report issue)'),
    }
    userFeedbackFlow(request, navigation)
  }
  return (
    <SettingsSection>
      <LinkCard
        title={getText('contactUs.title')}
        description={getText('contactUs.text')}
        linkText={getText('email')}
        onLinkPress={reportProblem}
      />
    </SettingsSection>
  )
}

function ResumeOnboarding({type}: {type: string}) {
  const resumeOnboarding = () => {
    reportEvent(EAnalyticsEvent.CLICKED_RESUME_ONBOARDING)
    if (isInternetAccessible()) void launchOnboardingFlow(type)
    else alert(t('settings.noInternet.title'), t('settings.resumeOnboarding.noInternet'), /* cancelable */ true)
  }
  return (
    <SettingsSection>
      <LinkCard
        title={t('settings.resumeOnboarding.title')}
        description={t('settings.resumeOnboarding.content')}
        linkText={t('settings.resumeOnboarding.callToAction')}
        onLinkPress={resumeOnboarding}
      />
    </SettingsSection>
  )
}
