import {createAction} from '@reduxjs/toolkit'

/** Everything goes back to how a new installation has it. */
export const reset = createAction('FULL_RESET')
/** The backend moved the application to another environment: what came from the old one goes. */
export const switchEnvironments = createAction('SWITCH_ENVIRONMENTS')
