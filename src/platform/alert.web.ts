import {alertQueue} from './alert-queue'
import type {ShowAlert} from './alert.types'

export const showAlert: ShowAlert = alertQueue.add
export const whenAlertsAreAnswered = alertQueue.whenEmpty
