/*
 * Stacks the kiosk's banners in a fixed order: login, reading format, greeting.
 */
import {config} from '#/core/config/config'
import {preferredReadingFormatSettingsAvailable} from '#/core/settings/reading-format-choice'

import {Banner} from './Banner'
import {LoginBanner} from './LoginBanner'
import {ReadingFormatBanner} from './ReadingFormatBanner'

/**
 * Destructured once when the module loads, whereas the availability of the reading format settings
 * is asked on each render.
 */
const {showLoginBanner, readingFormatBanner, banner} = config.kiosk

/** The banners above the editions, as configured. */
export const KioskBanners = () => (
  <>
    {showLoginBanner && <LoginBanner />}
    {readingFormatBanner.isActive && preferredReadingFormatSettingsAvailable() && <ReadingFormatBanner />}
    {banner.isActive && <Banner />}
  </>
)
