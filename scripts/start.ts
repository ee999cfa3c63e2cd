import './read-env-file'

import {startSandbox} from '../sandbox/server'
import {buildWeb} from './build-web'
import {getFirstDay} from './first-day'
import {linkPrefix} from './served-title'

const dist = await buildWeb('dist', process.env.TITLE || undefined, {isAwaited: true})
const {url} = await startSandbox({port: Number(process.env.PORT) || 4010, dist, firstDay: getFirstDay(), linkPrefix})
console.log(`\nApp:             ${url}\nDemo publisher:  ${url}sandbox/\n`)
