import type {Mail} from './mail.types'

const load = () => import('expo-mail-composer')

export const mail: Mail = {
  isAvailable: async () => (await load()).isAvailableAsync(),
  compose: async options => await (await load()).composeAsync(options),
}
