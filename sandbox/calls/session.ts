/*
 * Opens sessions for the app and lets tests change what the app is told when it does so. The
 * changeable facts live in the shared sessions object: a PUT alters them, and the next OpenSession
 * reply is composed from them. Other calls check the ids handed out here against the same object.
 */
import {baseAddress, withSessionHeaders} from '#sandbox/calls/clients'
import {anyText, expectFields, number, optional, text, truth} from '#sandbox/http/field-checks'
import type {Routes} from '#sandbox/http/handler'
import type {Sessions} from '#sandbox/publisher/sessions'

/** Device fields that most requests to the session service contain. */
export const deviceFields = {
  Brand: anyText,
  Device: text,
  DeviceReference: text,
  Model: anyText,
  OsVersion: anyText,
  Version: text,
}

/**
 * Shared with the sign-in call, so that both are found under the same service path for any tenant.
 */
export const sessionService = '/{tenant}/Session/SessionService.svc/json'

export const sessionCalls = (sessions: Sessions): Routes => ({
  [`POST ${sessionService}/OpenSession/v2`]: withSessionHeaders(call => {
    const body = expectFields('OpenSession', call.body, {...deviceFields, UserId: number})
    // The reply uses the ids returned by open and not the UserId that was sent, so clients must
    // continue with the ones they receive.
    const {userId, sessionId} = sessions.open(Number(body.UserId), String(body.DeviceReference))
    // The facts named here are passed on unchanged. Those left in rest are first converted or
    // given a default.
    const {Developer, Preview, Technical, LinkToAppStore, AskForUpdate, ForceUpdate, ...rest} = sessions.facts()
    // ExpiresIn is a point in time, not a duration: with 600 seconds, a session opened at 12:00
    // reports 12:10 in UTC. If no ApiUrl has been set, the app is sent back to the address it
    // called.
    return {
      body: {
        SessionInfo: {
          SessionId: sessionId,
          UserId: userId,
          ExpiresIn: new Date(Date.now() + rest.ExpiresInSeconds * 1000).toISOString(),
        },
        UserData: {UserID: userId, Developer, Preview, Technical, UserProfiles: [{Key: 'Edition', Value: 'National'}]},
        AppConfigData: {
          DefaultUrls: {ApiUrl: rest.ApiUrl || baseAddress(call), FreeContentBucketUrl: `${call.origin}/storage/`},
          RateMyAppDisplayProbability: rest.RateMyAppDisplayProbability,
          LxTag: 'sandbox',
        },
        AppData: {LinkToAppStore, AskForUpdate, ForceUpdate},
      },
    }
  }),

  'GET /sandbox/reader': () => ({body: sessions.facts()}),
  'PUT /sandbox/reader': ({body}) => {
    // All fields are optional, so a test can change one fact and leave the others as they are.
    const changed = expectFields('The reader', body, {
      Developer: optional(truth),
      Preview: optional(truth),
      Technical: optional(truth),
      LinkToAppStore: optional(anyText),
      AskForUpdate: optional(truth),
      ForceUpdate: optional(truth),
      RateMyAppDisplayProbability: optional(number),
      ExpiresInSeconds: optional(number),
      EndsAfterSeconds: optional(number),
      ApiUrl: optional(anyText),
    })
    return {body: sessions.change(changed)}
  },
  'DELETE /sandbox/sessions': () => {
    sessions.endAll()
    return {status: 204}
  },
})
