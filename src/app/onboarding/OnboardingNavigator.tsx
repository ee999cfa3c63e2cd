import {type RouteProp, useFocusEffect, useNavigation, useRoute} from '@react-navigation/native'
import {createNativeStackNavigator} from '@react-navigation/native-stack'
import {useCallback, useState} from 'react'

import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'
import {ENavigatorKey} from '#/core/navigation/navigator-ids'
import {onBackButton} from '#/platform/back-button'
import {FlexViewWithBackground} from '#/ui/layout/wraps'
import {stackOptions} from '#/ui/navigation/stack-options'
import {useTokens} from '#/ui/theme/theme-context'

import {handleOnboardingHardwareBack} from './finish'
import {getOnboardingItemNames} from './items'
import {OnboardingHeader} from './OnboardingHeader'
import {OnboardingProgressBar} from './OnboardingProgressBar'
import {getOnboardingPage} from './pages'

const Stack = createNativeStackNavigator()

type Route = RouteProp<{route: {onboardingType?: string; currentIndex?: number}}>

/** Displays the pages of an onboarding flow one after the other. */
export default function OnboardingNavigator() {
  const tokens = useTokens()
  const {setParams} = useNavigation()
  const {params} = useRoute<Route>()
  const onboardingType = params?.onboardingType ?? 'default'
  // Computed only on the first render. Completed pages may be removed from the list later, but must stay in the running flow.
  const [pageNames] = useState(() => getOnboardingItemNames(onboardingType))

  useFocusEffect(
    useCallback(() => {
      reportEvent(EAnalyticsEvent.STARTED_ONBOARDING_FLOW)
      return onBackButton(handleOnboardingHardwareBack)
    }, []),
  )

  return (
    <FlexViewWithBackground backgroundColor={tokens.ColorOnboardingBackgroundcolor}>
      <OnboardingHeader onboardingType={onboardingType} />
      <OnboardingProgressBar onboardingType={onboardingType} currentIndex={params?.currentIndex ?? 0} total={pageNames.length} />
      <Stack.Navigator id={ENavigatorKey.ONBOARDING} screenOptions={{...stackOptions, contentStyle: {flex: 1}}}>
        {pageNames.map((name, index) => {
          const Page = getOnboardingPage(name)
          return (
            <Stack.Screen key={name} name={name} listeners={{focus: () => setParams({currentIndex: index})}}>
              {() => <Page name={name} onboardingType={onboardingType} />}
            </Stack.Screen>
          )
        })}
      </Stack.Navigator>
    </FlexViewWithBackground>
  )
}
