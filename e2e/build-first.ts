import {buildWeb} from '../scripts/build-web'

/** The journeys go through the application as its sources are now. */
export const setup = async () => void (await buildWeb('dist', 'quillet', {isAwaited: true}))
