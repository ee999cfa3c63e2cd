import {startSandbox} from '#sandbox/server'

/** The sandbox in a process of its own, so that it doesn't take its time from what is measured. */
void startSandbox().then(({url}) => process.send!(url))
