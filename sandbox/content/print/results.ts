/*
 * Invents a league table and a set of results for the same 14 clubs, each from its own seeded
 * generator.
 */
import {randomOf} from '#sandbox/content/random'

import {box, table} from './table'

const clubs =
  'Aldmere Athletic,Vellinmouth Town,Harrowmere Rovers,Castle Tarn,Tollgate Sands,Brindle Cross,Dunmoor Rangers,Orrin Lakeside,Wenlow United,Saltmarsh,Quennet Albion,Corra Island,Ropewalk Works,Upper Quennet'

export function league(name: string, title = 'First division') {
  const random = randomOf(`league ${name}`)
  // At most 14 wins and 6 draws leave at least one defeat in 21 games. 10 wins and 4 draws give 7
  // defeats and 34 points.
  const rows = random
    .shuffled(clubs.split(','))
    .map(club => ({club, won: random.whole(2, 14), drawn: random.whole(1, 6), goals: random.whole(14, 44)}))
    .sort((a, b) => b.won * 3 + b.drawn - (a.won * 3 + a.drawn) || b.goals - a.goals)
    .map(({club, won, drawn, goals}, place) => [
      `${place + 1}&ensp;${club}`,
      '21',
      String(won),
      String(drawn),
      String(21 - won - drawn),
      String(goals),
      `<b>${won * 3 + drawn}</b>`,
    ])
  return box(title, table(['', 'P', 'W', 'D', 'L', 'F', 'Pts'], rows))
}

export function matches(name: string) {
  const random = randomOf(`matches ${name}`)
  const order = random.shuffled(clubs.split(','))
  // Neighbours in the shuffled order meet, so 14 clubs fill seven matches and each plays once;
  // match 3 takes positions 6 and 7.
  const rows = Array.from({length: 7}, (_, match) => [
    order[match * 2] as string,
    `<b>${random.whole(0, 4)}</b> : <b>${random.whole(0, 3)}</b>`,
    order[match * 2 + 1] as string,
  ])
  return box('Results', table(['Home', '', 'Away'], rows))
}
