import {ELanguage} from '#/core/vocabularies'

export const config = {
  defaultLanguage: ELanguage.ENGLISH,
  subscriptionType: 'ZKQ',
}
