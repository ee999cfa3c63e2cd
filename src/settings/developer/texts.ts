import {t} from '#/i18n/translate'

export const text = (name: string, options = {}) => t(`settings.developer.content.${name}`, options)

export const yesOrNo = (value: boolean) => (value ? 'yes' : 'no')
