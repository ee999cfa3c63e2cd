import {showAppEventModal} from '#/core/config/title-services'
import type {Feature} from '#/core/feature'
import {provide} from '#/core/seam'

export const userInterface: Feature = {
  provides: [
    provide(showAppEventModal, (...call) => {
      void import('./modals/app-event-modals').then(({showEventModal}) => showEventModal(...call))
      return true
    }),
  ],
}
