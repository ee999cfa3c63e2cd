import {buildOnce} from './build-once'
import {run} from './run'

/** Browsers treat this host name as local, and so as a secure context. The test redirects it to its server. */
export const testOrigin = 'http://paper.localhost/'

/** The release that the journeys test, built with the `release` command for the title `plain`, which has its own brand. */
export const buildTestRelease = () =>
  buildOnce('build/release', 'plain', () =>
    run('npm run -s release build/release', {quiet: true, env: {TITLE: 'plain', API_ENDPOINT: `${testOrigin}zkm-zkp/`}}),
  )
