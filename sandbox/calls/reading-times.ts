/*
 * Imitates a record stream with its login. A client first fetches credentials, then posts records
 * signed with the secret key from them, and the decoded records end up in the journal. The
 * credentials are constants, so the stream call can check them without remembering who asked.
 */
import {expectFields, list, text} from '#sandbox/http/field-checks'
import {type Handler, Refusal, type Routes} from '#sandbox/http/handler'
import {type Journal, addEntry} from '#sandbox/journal'
import {isSigned} from '#sandbox/publisher/signature'

/**
 * One hour in milliseconds. It determines the expiry time that is reported to the client.
 */
const LIFETIME = 60 * 60_000
const stream = 'reading-times'
const issued = {AccessKey: 'SANDBOXREADER', SecretKey: 'sandbox-stream-secret', SessionToken: 'sandbox-stream-token'}

const issueToken: Handler = ({headers, query}) => {
  if (headers['x-lx-appauth'] !== 'sandbox') throw new Refusal(401, {error: 'The app’s token is missing or wrong.'})
  // Any tag that is not empty will do. Opening a session tells the app to use the tag sandbox.
  if (!query.lxtag) throw new Refusal(400, {error: 'lxtag: expected the customer’s tag.'})
  // Like the real service, returns the UTC time without a time zone.
  const ExpirationTimeUtc = new Date(Date.now() + LIFETIME).toISOString().slice(0, -1)
  return {body: {StreamName: stream, Credentials: {...issued, ExpirationTimeUtc}}}
}

/** Issues credentials for the reading-time stream, and receives its records. */
export const readingTimeCalls = (journal: Journal): Routes => ({
  'GET /reading-times/login/gettoken/{user}': issueToken,
  'POST /reading-times/stream/': call => {
    // The session token and signature are checked before the body is interpreted, so an unsigned
    // call gets 403 whatever it contains.
    if (call.headers['x-amz-security-token'] !== issued.SessionToken || !isSigned(call, issued.SecretKey)) {
      throw new Refusal(403, {__type: 'IncompleteSignatureException', message: 'The signature does not match.'})
    }
    const {StreamName, Records} = expectFields('The call', call.body, {StreamName: text, Records: list})
    const records = Records as {Data: string}[]
    // The batch is refused as a whole before anything is written, so the journal never holds part
    // of a batch that is too long.
    if (StreamName !== stream || records.length > 20)
      throw new Refusal(400, {__type: 'ValidationException', message: 'Unknown stream, or more than 20 records.'})
    const at = new Date().toISOString()
    // Data is JSON encoded as base64. All records of a batch get the same time in the journal.
    for (const {Data} of records) {
      const record = JSON.parse(Buffer.from(Data, 'base64').toString())
      addEntry(journal.engineCalls, {at, service: 'reading times', operation: record.eventOrigin ?? 'record', values: [record]})
    }
    // The index is appended to the time as text, which keeps the numbers of a batch apart: at
    // 1700000000123 the third record gets 17000000001232. The results keep the order of the
    // records sent.
    const taken = records.map((_, index) => ({SequenceNumber: `${Date.now()}${index}`, ShardId: 'shard-0'}))
    return {body: {FailedRecordCount: 0, Records: taken}}
  },
})
