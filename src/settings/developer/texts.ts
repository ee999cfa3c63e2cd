import {t} from '#/i18n/translate'

export const getText = (name: string) => t(`settings.developer.content.${name}`)

export const formatYesOrNo = (value: boolean) => (value ? 'yes' : 'no')
