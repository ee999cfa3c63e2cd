import type {Mail} from './mail.types'

const loadMailComposer = () => import('expo-mail-composer')

export const mail: Mail = {
  isAvailable: async () => (await loadMailComposer()).isAvailableAsync(),
  compose: async options => await (await loadMailComposer()).composeAsync(options),
}
