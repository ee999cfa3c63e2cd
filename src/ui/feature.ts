import {showAppEventModal} from '#/core/config/title-services'
import {provide} from '#/core/extension-points'
import type {Feature} from '#/core/feature'

export const userInterface: Feature = {
  provides: [
    provide(showAppEventModal, (...call) => {
      void import('./modals/app-event-modals').then(({showEventModal}) => showEventModal(...call))
      return true
    }),
  ],
}
