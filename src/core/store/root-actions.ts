import {createAction} from '@reduxjs/toolkit'

/** Resets the app to the state of a new installation. */
export const reset = createAction('FULL_RESET')
/** The backend moved the app to another environment. Data from the old environment is removed. */
export const switchEnvironments = createAction('SWITCH_ENVIRONMENTS')
