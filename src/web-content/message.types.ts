/** The format of all messages between the app and the web pages that it displays. */
export interface ExternalWebContentMessage<Payload = unknown> {
  id: string
  /** Milliseconds since 1970. */
  timestamp: number
  version: string
  type: string
  payload: Payload
}
