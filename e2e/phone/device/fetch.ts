import {host, later, own} from './host'
import {NativeModule, SharedObject} from './objects'

class NativeResponse extends SharedObject {
  status = -1
  statusText = ''
  url = ''
  redirected = false
  bodyUsed = false
  _rawHeaders: [string, string][] = []
  body = new Uint8Array()
  text = async () => host.decodeText(this.body)
  arrayBuffer = async () => this.body.buffer
  startStreaming = async () => this.body
  cancelStreaming() {}
}

type Init = {method: string; headers?: [string, string][]}

class NativeRequest extends SharedObject {
  constructor(readonly response: NativeResponse) {
    super()
  }
  async start(url: string, {method, headers = []}: Init, body?: Uint8Array | null) {
    for (const [name, value] of headers) if (typeof value !== 'string') throw new Error(`The header ${name} is no text`)
    const reply = await host.request(method, url, Object.fromEntries(headers), body ? host.decodeText(body) : undefined)
    const {response} = this
    Object.assign(response, {status: reply.status, url, body: own(reply.body), _rawHeaders: Object.entries(reply.headers)})
    void later(undefined).then(() => response.emit('readyForJSFinalization'))
  }
  cancel() {}
}

export const fetchModules = {
  ExpoFetchModule: Object.assign(new NativeModule(), {NativeResponse, NativeRequest}),
}
