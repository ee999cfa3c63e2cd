/*
 * Implements a download in three steps: a request returns a number, the number is exchanged for
 * cookies and URL patterns, and a report confirms the result. The steps share the reader's
 * session. The number isn't stored, so the credentials accept any digits and the report isn't
 * compared with an earlier request. Another call expires the cookies issued so far, which lets a
 * test see how a client recovers.
 */
import {withSessionHeaders} from '#sandbox/calls/clients'
import {deviceFields, sessionService} from '#sandbox/calls/session'
import {anyText, date, digits, expectFields, list, number, oneOf, optional, record, text} from '#sandbox/http/field-checks'
import {Refusal, type Routes} from '#sandbox/http/handler'
import type {Access} from '#sandbox/publisher/access'
import type {Sessions} from '#sandbox/publisher/sessions'
import type {Package} from '#sandbox/publisher/shelf'

/**
 * Shared by the request and the report, so that both accept the same types.
 */
const downloadType = oneOf('Automatic', 'Manual', 'SinglePage')

/**
 * The names between percent signs are filled in by the client. The addresses start with the origin
 * of the request, so they lead back to the host that the client used.
 */
function patterns(origin: string) {
  const storage = `${origin}/storage`
  return {
    JsonPattern: `${storage}/json/%JSON_NAME%.json`,
    NextGenReaderPattern: `${storage}/readers/%NEXTGEN_VERSION%.zip`,
    PdfPattern: `${storage}/pages/%PUBPAGE_ID%.pdf`,
    PreviewPattern: `${storage}/previews/%SIZENAME%/%PUBPAGE_ID%.jpg`,
    HtmlPattern: `${storage}/pages/%SIZENAME%/%PUBPAGE_ID%.html`,
    AlbHtmlPattern: `${storage}/articles/%SIZENAME%/%ID%.html`,
    ImagePattern: `${storage}/images/%SIZENAME%/%IMAGE_ID%.jpg`,
    ImagePngPattern: `${storage}/images/%SIZENAME%/%IMAGE_ID%.png`,
    HtmlContainerPattern: `${storage}/containers/%CONTENT_ID%.zip`,
    ZipPattern: `${storage}/bundles/%ZIP_NAME%.zip`,
  }
}

/**
 * Endpoints that permit downloads, issue credentials and receive reports. They reject only invalid requests and expired sessions.
 * To simulate another error, set a fault whose `body` is the response.
 */
export function downloadCalls(sessions: Sessions, access: Access, shelf: Package[]): Routes {
  // Incremented before use, so the first download gets 5001. The count starts again with each call
  // of `downloadCalls`.
  let lastDownload = 5000
  // Sets no error status: the client has to read `Status` in the body. Only the credentials
  // endpoint reports its refusals with status 403 and plain text.
  const refused = (StatusMessage: string) => ({body: {Status: 'Refused', StatusMessage}})
  return {
    [`POST ${sessionService}/Request_Download`]: withSessionHeaders(({body}) => {
      const request = expectFields('Request_Download', body, {
        ...deviceFields,
        ContentPackageId: number,
        DownloadType: downloadType,
        SessionId: text,
        UserId: number,
        PaymentMethod: oneOf('subscription', 'unknown', ''),
        SubscriptionId: optional(digits),
        GeoLocation: optional(record({Type: oneOf('Point'), Coordinates: list})),
      })
      // The session is checked before the package, so an expired session gives E1 even if the
      // package is unknown too.
      if (!sessions.holds(request.UserId, request.SessionId)) return refused('E1')
      if (!shelf.some(({id}) => id === request.ContentPackageId)) return refused('E9')
      return {body: {Status: 'Succes', DownloadID: ++lastDownload}}
    }),

    'GET /{tenant}/GetDownloadCredentials/{user}/{session}/{download}': withSessionHeaders(({params, origin}) => {
      // Values from the path are strings, while the JSON body has a numeric user id, so
      // `sessions.holds` is called with both. A missing download becomes an empty string and fails
      // the digit check with E12.
      const {user, session, download = ''} = params
      if (!sessions.holds(user, session)) throw new Refusal(403, 'GetDownloadCredential: E1')
      if (!/^\d+$/.test(download)) throw new Refusal(403, 'GetDownloadCredential: E12')
      return {body: {Cookies: access.cookies(download), ...patterns(origin)}}
    }),

    [`POST ${sessionService}/Confirm_Download`]: withSessionHeaders(({body}) => {
      const report = expectFields('Confirm_Download', body, {
        ...deviceFields,
        SessionId: text,
        UserId: number,
        DownloadToken: text,
        DownloadStatus: oneOf('confirmed', 'failed', 'cancelled', 'aborted'),
        DownloadPublicationStatusHistory: optional(
          record({
            PublicationId: digits,
            StatusInfo: oneOf(''),
            PublicationQuality: oneOf('Full'),
            StatusTime: date,
            RequestedPublicationTitleFormat: text,
          }),
        ),
        DownloadId: number,
        TimeStamp: date,
        DownloadType: downloadType,
        FullDownloadTime: optional(number),
        DownloadProgress: record({Percentage: optional(number), Size: optional(number)}),
      })
      // The report is checked and acknowledged, but nothing in it is kept.
      return sessions.holds(report.UserId, report.SessionId) ? {body: 'OK'} : refused('E1')
    }),

    [`POST ${sessionService}/Report_OpenNewspaper`]: withSessionHeaders(({body}) => {
      // Called only for its checks; the result isn't needed.
      expectFields('Report_OpenNewspaper', body, {
        UserId: number,
        SessionId: text,
        ContentPackageId: digits,
        PublicationId: digits,
        PublicationType: anyText,
        AppVersion: text,
        Timestamp: date,
      })
      return {body: 'OK'}
    }),

    'DELETE /sandbox/credentials': () => {
      // Affects cookies that were already issued. Credentials requested later work again.
      access.expireAll()
      return {status: 204}
    },
  }
}
