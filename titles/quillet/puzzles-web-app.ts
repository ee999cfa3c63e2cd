import type {OnDeviceWebappModule} from '#/core/config/groups/web-content'
import {EExternalWebContentModule} from '#/core/config/web-content-modules'

import {puzzlesStorage} from './addresses'

/** Public key for the signature of the puzzle's manifest. */
const publicKey = [
  '-----BEGIN PUBLIC KEY-----',
  'MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEA0rYVVEbbljZdgI3UrQyRtuTUsJM7NbZShVBAmvlTuKeGTw2AZVnFhnt7W8PW56U78V',
  'WgYPJcx3ycwG13wAPKdONQ4PPD8iRBP40L6ET3oWOwjNObKBP29qa6p+R23S47EuVJB2smZl3gPPtVuqwU+U/K2k6pKd6KQIrFCD9xPJr4YWr6',
  'UP5zqyIBo4jzBOFVObNPCZ9yGRRY1mlENDz4FxhKnPUKr1Y1hmk9C+waBL3VGv3F40HBiZv2QTrZ8pFxg9z8h2hZuSlnEG5lea2ir7LQZs0PDk',
  'aHTbxq8RoLzqvtaLaIwSULoGRJBSxTGvVlnEJ3w/ltjZXBfjsOiItNzQIDAQAB',
  '-----END PUBLIC KEY-----',
].join('')

export const puzzlesWebApp: OnDeviceWebappModule = {
  key: EExternalWebContentModule.PUZZLES,
  environments: [{key: 'hosted-manifest', manifest: {url: `${puzzlesStorage}/webapp.manifest`, publicKey}}],
}
