/*
 * Registers devices for push messages and serves in-app messages to the app, with sandbox calls to
 * view the devices and replace the messages. Both sides use the same `Messages` object, so what is
 * published through the sandbox is what the app receives next.
 */
import {baseAddress, withDataHeaders} from '#sandbox/calls/clients'
import {anyText, expectFields, list, number, oneOf, optional, text, truth} from '#sandbox/http/field-checks'
import {Refusal, type Routes} from '#sandbox/http/handler'
import {pushPage} from '#sandbox/pages/push-page'
import type {InAppMessage, Messages} from '#sandbox/publisher/messages'

/**
 * Describes one entry of `Providers`, which the registration itself checks only as a list.
 */
const provider = {ProviderType: oneOf('FCM', 'APNS'), PushToken: text, Optins: list}
const message = {
  Id: text,
  Title: anyText,
  Body: anyText,
  ImageUrl: optional(text),
  CtaButtonLabel: optional(text),
  CtaUrl: optional(text),
}

/** Endpoints for push registrations and in-app messages. */
export const notificationCalls = (messages: Messages, linkPrefix: string): Routes => ({
  'POST /{tenant}/Newsstand/Newsstandservice.svc/Register_DeviceToken/v2': call => {
    baseAddress(call)
    const registration = expectFields('The registration', call.body, {
      UserId: number,
      AllowTextNotifications: truth,
      AllowNewsStandNotifications: truth,
      DeviceReference: text,
      Providers: list,
    })
    // Runs before `register`, so one invalid provider keeps the whole registration from being
    // stored.
    for (const each of registration.Providers as unknown[]) expectFields('The provider', each, provider)
    messages.register(String(registration.DeviceReference), registration)
    return {body: 'Registered'}
  },
  'GET /{tenant}/api/messages/in-app': withDataHeaders(({headers}) => {
    // Collects all missing headers, so the error names them together. An empty header counts as
    // missing.
    const missing = ['platform', 'platform-version', 'subscription-id', 'device-family', 'user-id'].filter(
      name => !headers[`orb-${name}`],
    )
    if (missing.length) throw new Refusal(400, {detail: 'E4', missing})
    return {body: messages.getCurrent()}
  }),

  'GET /sandbox/push': () => ({status: 302, headers: {Location: '/sandbox/push/'}}),
  'GET /sandbox/push/': () => ({headers: {'Content-Type': 'text/html; charset=utf-8'}, body: pushPage(linkPrefix)}),
  'GET /sandbox/push/devices': () => ({body: messages.getDevices()}),
  'GET /sandbox/push/in-app': () => ({body: messages.getCurrent()}),
  'PUT /sandbox/push/in-app': ({body}) => {
    if (!Array.isArray(body)) throw new Refusal(400, {error: 'Send an array of messages. An empty array removes all messages.'})
    // Every message is checked before `publish` is called, so an invalid one leaves the current
    // messages unchanged.
    messages.publish(body.map(each => expectFields('The message', each, message) as unknown as InAppMessage))
    return {body: messages.getCurrent()}
  },
})
