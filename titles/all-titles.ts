import {readdirSync} from 'node:fs'

/** Names of all titles, so that tests include titles added later. */
export const titles = readdirSync('titles', {withFileTypes: true}).flatMap(entry => (entry.isDirectory() ? entry.name : []))
