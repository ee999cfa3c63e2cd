import {config} from '#/core/config/config'
import {useWillFocus} from '#/ui/navigation/screen-lifecycle'

/** Checks for messages from the publisher each time the screen gets the focus. Used by the main screens. */
export const useInAppMessageListener = () =>
  useWillFocus(() => {
    if (!config.inAppMessages.isEnabled) return
    // The error is already logged. The next visit to a main screen tries again.
    import('./show-message').then(({showNextMessage}) => showNextMessage()).catch(() => undefined)
  })
