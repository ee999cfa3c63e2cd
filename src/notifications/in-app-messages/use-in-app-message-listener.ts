import {config} from '#/core/config/config'
import {useWillFocus} from '#/ui/navigation/screen-life'

/** On a main screen: looks for messages of the publisher each time the reader comes to it. */
export const useInAppMessageListener = () =>
  useWillFocus(() => {
    if (!config.inAppMessages.isEnabled) return
    // A failure is in the log; the next visit tries again.
    import('./show-message').then(({showNextMessage}) => showNextMessage()).catch(() => undefined)
  })
