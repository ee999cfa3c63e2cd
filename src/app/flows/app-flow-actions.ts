import {createAction} from '@reduxjs/toolkit'

import type {EAppOpenFlow} from '#/app/flows/app-open-causes'

/** The payload is a callback that is called when the background tasks have ended. */
export const startBackgroundTasks = createAction<() => void>('START_BACKGROUND_TASKS')
export const initBGTask = createAction('INIT_BG_TASK')
/**
 * Requests the app-open flow, which refreshes the session and the publication lists. The payload is the reason for the request.
 */
export const onAppOpen = createAction<EAppOpenFlow>('START_APP_OPEN_FLOW')
