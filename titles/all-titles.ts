import {readdirSync} from 'node:fs'

/** Names of all titles (newspapers that the app can be built for). Read from the folder, so that tests include new titles. */
export const titles = readdirSync('titles', {withFileTypes: true}).flatMap(entry => (entry.isDirectory() ? entry.name : []))
