import {buildOnce} from './build-once'
import {run} from './run'

/**
 * Browsers treat `localhost` and its subdomains as secure contexts, even without HTTPS. The test redirects requests for this
 * origin to its own server.
 */
export const testOrigin = 'http://paper.localhost/'

/** Builds the release that the end-to-end tests use: the newspaper `plain`, which the backend knows as `zkp`. */
export const buildTestRelease = () =>
  buildOnce('build/release', 'plain', () =>
    run('npm run -s release build/release', {quiet: true, env: {TITLE: 'plain', API_ENDPOINT: `${testOrigin}zkm-zkp/`}}),
  )
