import {createSeam} from '#/core/seam'

/** What a title's callables may ask of the layers above. */

/** Answers false while the flow can't be shown. */
export const launchOnboardingFlow = createSeam('launchOnboardingFlow', (_type: string): boolean | Promise<boolean> => false)

/** Shows the modal of an event trigger in the application-wide slot; answers whether there was somebody to show it. */
export const showAppEventModal = createSeam(
  'showAppEventModal',
  (_modal: 'CardList1ContentViewAppEventModal', _analytics: {modalIdentifier: string; trigger: string}) => false,
)

/** The experience platform's identity call. */
export const appendVisitorInfoForURL = createSeam('appendVisitorInfoForURL', (url: string): string | Promise<string> => url)
