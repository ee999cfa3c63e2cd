import {ARTICLE_VIEWER_FOOTER_HEIGHT} from '#/core/constants'
import {getComponentSettings} from '#/ui/theme/component-settings'
import type {Theme} from '#/ui/theme/types'

export const POPUP_CONTAINER_PADDING = 16

const FLOATING_GAP = 15
const ONBOARDING_BUTTONS_HEIGHT = 101
/** Used if there is nothing at the bottom of the screen. */
const MIN_OFFSET = 10

/** Elements at the bottom of the screen that the popup must not cover. */
export type PopupSurroundings = {
  isMiniPlayerShown?: boolean
  isTabBarVisible?: boolean
  /** Whether an article viewer is the top route. */
  isArticleViewerOpen?: boolean
  /** Whether there is a bar at the bottom of an edition, its overview or an article. */
  isActionBarVisible?: boolean
  /** Whether an onboarding page is open, which has buttons at the bottom. */
  isOnboardingOpen?: boolean
}

/** The distance between the popup and the bottom of the screen. */
export function getPopupOffset(
  {isMiniPlayerShown, isTabBarVisible, isArticleViewerOpen, isActionBarVisible, isOnboardingOpen}: PopupSurroundings,
  theme: Theme,
  inset: number,
  floating: boolean,
) {
  const {tokens, margins} = theme
  const gap = floating ? FLOATING_GAP : 0
  const bottomBarHeight = getComponentSettings(theme).bottomMenuBar.height + inset

  if (isMiniPlayerShown) {
    const miniPlayerOffset = isTabBarVisible || isActionBarVisible ? bottomBarHeight : inset
    // The margin of the mini player replaces the popup's own padding.
    return miniPlayerOffset + tokens.SizeMediaplayerHeight + 2 * tokens.SizeMediaplayerMargin - POPUP_CONTAINER_PADDING
  }
  if (isTabBarVisible) return bottomBarHeight + gap
  if (isArticleViewerOpen) return ARTICLE_VIEWER_FOOTER_HEIGHT + margins.m + gap
  if (isActionBarVisible) return bottomBarHeight + gap
  if (isOnboardingOpen) return ONBOARDING_BUTTONS_HEIGHT + inset
  return MIN_OFFSET + gap
}
