import {startSandbox} from '#sandbox/server'

/** Runs the sandbox in its own process, so that it doesn't slow down the measured code. */
void startSandbox().then(({url}) => process.send!(url))
