import type {PublicationIdentifier} from '#/catalogue/publication-identity'
import type {Feature} from '#/core/feature'
import {EAppRouteName} from '#/core/vocabularies'

export const reader: Feature = {
  screens: {
    [EAppRouteName.VIEWER]: {
      load: () => import('./ViewerScreen'),
      getId: ({publicationIdentifier}) => (publicationIdentifier as PublicationIdentifier | undefined)?.publicationId,
      // A swipe turns the pages.
      options: {gestureEnabled: false},
    },
    [EAppRouteName.SECTIONS]: {
      load: () => import('./sections/SectionsScreen'),
      options: {gestureEnabled: false, animation: 'fade'},
    },
  },
}
