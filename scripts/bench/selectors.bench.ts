import {loadWithApplicationCode} from './application-code'

export default async () => (await loadWithApplicationCode<typeof import('./selectors')>('selectors')).measureSelectors()
