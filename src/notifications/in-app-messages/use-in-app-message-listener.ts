import {config} from '#/core/config/config'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** For main screens: checks for messages from the publisher each time the screen is opened. */
export const useInAppMessageListener = () =>
  useWillFocus(() => {
    if (!config.inAppMessages.isEnabled) return
    // The error is already logged. The next visit tries again.
    import('./show-message').then(({showNextMessage}) => showNextMessage()).catch(() => undefined)
  })
