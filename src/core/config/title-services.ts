import {createExtensionPoint} from '#/core/extension-points'

/** Functions that callbacks in a newspaper's configuration can call. Higher layers implement them. */

/** Starts an onboarding flow. Resolves with false if it can't be displayed now. */
export const launchOnboardingFlow = createExtensionPoint(
  'launchOnboardingFlow',
  (_type: string): boolean | Promise<boolean> => false,
)

/** Shows the modal of an event trigger. Returns false if no component is mounted that could show it. */
export const showAppEventModal = createExtensionPoint(
  'showAppEventModal',
  (_modal: 'CardList1ContentViewAppEventModal', _analytics: {modalIdentifier: string; trigger: string}) => false,
)

/** Adds the analytics visitor id to the URL of one of the publisher's web pages. */
export const appendVisitorInfoForURL = createExtensionPoint(
  'appendVisitorInfoForURL',
  (url: string): string | Promise<string> => url,
)
