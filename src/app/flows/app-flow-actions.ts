import {createAction} from '@reduxjs/toolkit'

import type {EAppOpenFlow} from '#/app/flows/app-open-causes'

/** Carries the function to call at the end. */
export const startBackgroundTasks = createAction<() => void>('START_BACKGROUND_TASKS')
export const initBGTask = createAction('INIT_BG_TASK')
/** Carries what caused it. */
export const onAppOpen = createAction<EAppOpenFlow>('START_APP_OPEN_FLOW')
