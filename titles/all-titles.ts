import {readdirSync} from 'node:fs'

/** Every title that there is: what is tested with it holds for the next one too. */
export const titles = readdirSync('titles', {withFileTypes: true}).flatMap(entry => (entry.isDirectory() ? entry.name : []))
