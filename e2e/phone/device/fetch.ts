import {requestWithCookies} from './cookies'
import {host, later, copyBytes} from './host'
import {NativeModule, SharedObject} from './objects'

class NativeResponse extends SharedObject {
  status = -1
  statusText = ''
  url = ''
  redirected = false
  bodyUsed = false
  _rawHeaders: [string, string][] = []
  content = new Uint8Array()
  text = async () => host.decodeText(this.content)
  arrayBuffer = async () => this.content.buffer
  startStreaming = async () => this.content
  cancelStreaming() {}
}

type Init = {method: string; headers?: [string, string][]; credentials: 'include' | 'omit'}

class NativeRequest extends SharedObject {
  constructor(readonly response: NativeResponse) {
    super()
  }
  async start(url: string, {method, headers = [], credentials}: Init, body?: Uint8Array | null) {
    for (const [name, value] of headers) if (typeof value !== 'string') throw new Error(`The header ${name} is not a string`)
    const request = credentials === 'omit' ? host.request : requestWithCookies
    const reply = await request(method, url, Object.fromEntries(headers), body ? host.decodeText(body) : undefined)
    const {response} = this
    Object.assign(response, {
      status: reply.status,
      url,
      content: copyBytes(reply.body),
      _rawHeaders: Object.entries(reply.headers),
    })
    void later(undefined).then(() => response.emit('readyForJSFinalization'))
  }
  cancel() {}
}

export const fetchModules = {
  ExpoFetchModule: Object.assign(new NativeModule(), {NativeResponse, NativeRequest}),
}
