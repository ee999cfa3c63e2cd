import {buildOnce} from './build-once'
import {run} from './run'

/** A browser takes this name for the machine's own, and so for secure; the journey leads it to its server. */
export const testOrigin = 'http://paper.localhost/'

/** The release that the journeys open, as the command writes it: that of the plain title, which has a brand of its own. */
export const buildTestRelease = () =>
  buildOnce('build/release', 'plain', () =>
    run('npm run -s release build/release', {quiet: true, env: {TITLE: 'plain', API_ENDPOINT: `${testOrigin}zkm-zkp/`}}),
  )
