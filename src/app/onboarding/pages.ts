import type {ComponentType} from 'react'

import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'

import {ChooseBrandproductScreen} from './pages/ChooseBrandproductScreen'
import {ChooseRegionScreen} from './pages/ChooseRegionScreen'
import {NotificationOSSetupScreen} from './pages/NotificationOSSetupScreen'
import {StaticOnboardingScreen} from './pages/StaticOnboardingScreen'

export interface OnboardingPageProps {
  /** The page's name in the title's configuration. */
  name: string
  onboardingType: string
}

/** Pages of their own; any other name is a picture with a text. */
const pages: Partial<Record<string, ComponentType<OnboardingPageProps>>> = {
  [EPlatformOnboardingItemName.REGION_SELECTION]: ChooseRegionScreen,
  [EPlatformOnboardingItemName.BRANDPRODUCT_SELECTION]: ChooseBrandproductScreen,
  [EPlatformOnboardingItemName.NOTIFICATION_OS_SETTINGS]: NotificationOSSetupScreen,
}

export const getOnboardingPage = (name: string) => pages[name] ?? StaticOnboardingScreen
