import type {ComponentType} from 'react'

import {EPlatformOnboardingItemName} from '#/core/config/groups/introductions'

import {ChooseBrandproductScreen} from './pages/ChooseBrandproductScreen'
import {ChooseRegionScreen} from './pages/ChooseRegionScreen'
import {FontSizeSettingsScreen} from './pages/FontSizeSettingsScreen'
import {NotificationOSSetupScreen} from './pages/NotificationOSSetupScreen'
import {NotificationPreferencesSetupScreen} from './pages/NotificationPreferencesSetupScreen'
import {PreferredThemeScreen} from './pages/PreferredThemeScreen'
import {ReadingFormatScreen} from './pages/ReadingFormatScreen'
import {StaticOnboardingScreen} from './pages/StaticOnboardingScreen'

export interface OnboardingPageProps {
  /** The page's name in the onboarding configuration. */
  name: string
  onboardingType: string
}

/** Pages with their own component. All other pages use `StaticOnboardingScreen`, which shows an image and a text. */
const pages: Partial<Record<string, ComponentType<OnboardingPageProps>>> = {
  [EPlatformOnboardingItemName.REGION_SELECTION]: ChooseRegionScreen,
  [EPlatformOnboardingItemName.BRANDPRODUCT_SELECTION]: ChooseBrandproductScreen,
  [EPlatformOnboardingItemName.NOTIFICATION_SETTINGS]: NotificationPreferencesSetupScreen,
  [EPlatformOnboardingItemName.NOTIFICATION_OS_SETTINGS]: NotificationOSSetupScreen,
  [EPlatformOnboardingItemName.READING_FORMAT_SETTINGS]: ReadingFormatScreen,
  [EPlatformOnboardingItemName.FONT_SIZE_SETTINGS]: FontSizeSettingsScreen,
  [EPlatformOnboardingItemName.PREFERRED_THEME_SETTINGS]: PreferredThemeScreen,
}

export const getOnboardingPage = (name: string) => pages[name] ?? StaticOnboardingScreen
