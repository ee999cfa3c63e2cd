import {startSandbox} from '../sandbox/server'
import {buildWeb} from './build-web'

const dist = await buildWeb()
const {url} = await startSandbox({port: Number(process.env.PORT) || 4010, dist})
console.log(`\nThe application:  ${url}\nThe publisher:    ${url}sandbox/\n`)
