/**
 * Holds the texts of the newsletters and story collections as plain data, without functions. A
 * `Letter` carries what stays the same from issue to issue, and its `issues` carry the texts that
 * change. Newsletters, collections and `pictures` refer to stories by key, so one story can appear
 * in several places: `night-bakery` is in the newsletter `kettle-and-crumb` and in the collection
 * `night`. The keys are plain strings that nothing here compares with the existing stories, so
 * whoever renames a story must rename it here too.
 */
export interface Issue {
  /** Displayed above the newsletter. */
  title: string
  /**
   * Each issue below has two entries. Every entry ends with a complete sentence, so none runs on
   * into the next.
   */
  opening: string[]
  /** Keys of the recommended stories. The newsletter's image is that of the first story. */
  stories: string[]
}

/**
 * An issue has no key, date or number of its own. Only its place in `issues` identifies it, and a
 * new issue added at the front moves all others back by one. Check `weekday` against undefined and
 * not for truthiness, because `long-hill` has the valid value 0. The weekday is also written out
 * in `rhythm`, as in 4 and "Every Thursday", so change the two together.
 */
export interface Letter {
  /**
   * Independent of the key in `letters`: the key `small-print` has the name "The small print". A
   * new name therefore leaves the newsletter's URL as it is.
   */
  name: string
  /**
   * Applies to all issues, as an `Issue` has no author. A change of author also changes who is
   * named for the old issues.
   */
  author: string
  /** How often the newsletter is published, as displayed to users. */
  rhythm: string
  /**
   * One sentence about the newsletter as a whole. It must hold for every issue, so news of a
   * single issue belongs in `opening`.
   */
  promise: string
  /**
   * Shared by all issues, so it must suit each of them and the rhythm too: "Until tomorrow" works
   * only because `morning-boat` is published daily.
   */
  signOff: string
  /**
   * When absent, the newsletter is not limited to subscribers. Only `small-print` sets it, and its
   * `rhythm` repeats it in words, so both need the same change.
   */
  isForSubscribers?: boolean
  /** Weekday on which a weekly newsletter is published, 0 for Sunday. Newsletters without a weekday are published daily. */
  weekday?: number
  /** Newest first. */
  issues: Issue[]
}

/** The newspaper's newsletters, by the key in their URLs. */
export const letters: Record<string, Letter> = {
  'morning-boat': {
    name: 'The morning boat',
    author: 'Odile Farrow',
    rhythm: 'Every day before breakfast',
    promise: 'What happened overnight, in the time it takes an egg to boil.',
    signOff: 'The kettle is on. Until tomorrow.',
    issues: [
      {
        title: 'A train pulls out, and nobody is in a hurry',
        opening: [
          'Good morning. You may have heard a bell just after ten last night. That was platform seven, and it means that one can go to bed in the city again and wake up beside the sea.',
          'I took the last berth for this letter. The mattress is firm, the kippers are early, and the man in the next compartment asked to be woken at every junction. He was.',
        ],
        stories: ['night-trains', 'post-boat', 'canal-swim'],
      },
      {
        title: 'The rain has been taxed, and it came anyway',
        opening: [
          'Good morning. The council has worked out what a roof full of rain costs, and sent the bill to the roof’s owner. By noon the hardware shops were out of water butts.',
          'Two other things to know before you leave the house: the ferry has new lights, and the choir on the fourth floor of the hospital takes requests.',
        ],
        stories: ['rain-tax', 'ferry-lights', 'nurses-choir'],
      },
      {
        title: 'A box of letters, eleven years late',
        opening: [
          'Good morning. Behind a shelf in the old library stood a box with 214 letters that had never been posted. The librarian has posted them.',
          'If one of them reaches you today, do write back. And if you are the Edmund who was asked a question in the spring of that year: she has moved, but we have the address.',
        ],
        stories: ['lost-letters', 'ladder-school', 'school-clock'],
      },
    ],
  },
  'platform-nine': {
    name: 'Platform nine',
    author: 'Bram Tolliver',
    rhythm: 'Every Thursday',
    promise: 'Slow journeys, with the timetable attached.',
    signOff: 'Mind the gap, and enjoy it.',
    weekday: 4,
    issues: [
      {
        title: 'Snow on the pass, a light in the bar',
        opening: [
          'The pass to Osmark closed at two, so the train stopped where it was and the guard opened the bar. I have had worse Thursdays.',
          'The trick is to travel against the commuters. You get a window, a heater and, once it snows, the attention of the whole dining car.',
        ],
        stories: ['border-train', 'border-cafe', 'glass-road'],
      },
      {
        title: 'How to miss a connection well',
        opening: [
          'There are people who run for trains. This letter is for the others. A missed connection is two hours in a town that you would never have chosen, and I have yet to regret one.',
          'Take the exit without the taxis. Ask for soup.',
        ],
        stories: ['summit-hut', 'floating-market', 'mountain-radio'],
      },
    ],
  },
  'kettle-and-crumb': {
    name: 'Kettle and crumb',
    author: 'Hester Quillfeather',
    rhythm: 'Every Saturday',
    promise: 'One recipe, one opinion, no photographs of my lunch.',
    signOff: 'Eat it while it is warm.',
    weekday: 6,
    issues: [
      {
        title: 'Lemon bread for people who don’t bake',
        opening: [
          'You need a lemon, a bowl and somebody who will not open the oven. I have never had all three at once, and the bread has forgiven me each time.',
          'Do not weigh the sugar. The sugar knows.',
        ],
        stories: ['lemon-bread', 'night-bakery', 'stone-soup'],
      },
      {
        title: 'In praise of the second-best spoon',
        opening: [
          'Every drawer has one good spoon, which is in the wash. This letter is about the other one.',
          'It stirs. It measures. It has opened paint. Nobody has ever inherited it, and it has outlived two kitchens.',
        ],
        stories: ['spoon-drawer', 'cheese-bank', 'bread-price'],
      },
    ],
  },
  'small-print': {
    name: 'The small print',
    author: 'Cornelius Vane',
    rhythm: 'Every Monday, for subscribers',
    promise: 'Money, read to the last line so that you don’t have to.',
    signOff: 'Keep the receipt.',
    isForSubscribers: true,
    weekday: 1,
    issues: [
      {
        title: 'The insurer who paid before he was asked',
        opening: [
          'Clause 14 of my household policy says that the company “may at its discretion be pleasant”. In nineteen years of reading small print I had never met a clause like it, so I rang them up.',
          'They were. It turns out to be cheaper. The figures are below, and I have checked them twice, because I did not believe them either.',
        ],
        stories: ['honest-insurer', 'candle-boom', 'wool-price'],
      },
      {
        title: 'What your heat pump isn’t telling you',
        opening: [
          'It is telling you quite a lot, as it happens, on page 31 of a manual that was thrown away with the cardboard.',
          'I have read it. You can turn the thing down by two degrees and nobody in your house will notice, apart from the cat.',
        ],
        stories: ['heat-pump', 'slow-shipping', 'button-factory'],
      },
    ],
  },
  'long-hill': {
    name: 'The long hill',
    author: 'Runa Halloway',
    rhythm: 'Every Sunday evening',
    promise: 'Sport for those who watch from the verge, with a flask.',
    signOff: 'See you at the top.',
    weekday: 0,
    issues: [
      {
        title: 'She was ahead, and she stopped',
        opening: [
          'We stood at the last bend with our flasks when the leader came round it, saw a rival beside the road with a broken chain, and got off her bicycle. I have never heard such a noise on a hill.',
          'It cost her two minutes. She had brought three.',
        ],
        stories: ['hill-climb', 'last-lap', 'ski-jump'],
      },
      {
        title: 'The goalkeeper who was up at three',
        opening: [
          'He bakes until eight and keeps goal from two. He says that it is the same job: one waits, one watches the door, and then everything happens at once.',
          'His side lost by three. Nobody who was in the clubhouse afterwards can remember to whom.',
        ],
        stories: ['goalkeeper-baker', 'rowing-fog', 'curling-pond'],
      },
    ],
  },
}

/**
 * Shape of the entries in `collections` and also of `pictures`. It contains no key of its own, so
 * code that needs the key must take it from the record.
 */
export interface Collection {
  /**
   * Independent of the key, as with newsletters: `water` has the title "By the water".
   */
  title: string
  /**
   * Describes the subject without naming single stories, so the list below it can change while the
   * text stays.
   */
  description: string
  /**
   * Keys as in `Issue.stories`. The length varies, with five stories in `water` and four in
   * `quiet`, so callers can't count on a fixed number.
   */
  stories: string[]
}

/** Stories on a common subject. */
export const collections: Record<string, Collection> = {
  water: {
    title: 'By the water',
    description: 'Boats, bells and people who swim when it is sensible not to.',
    stories: ['post-boat', 'canal-swim', 'whale-clock', 'ice-swim', 'ferry-queens'],
  },
  night: {
    title: 'After dark',
    description: 'Who is awake while you sleep, and why they like it.',
    stories: ['lantern-night', 'night-bakery', 'midnight-choir', 'star-map', 'owl-tower'],
  },
  quiet: {
    title: 'Quiet places',
    description: 'Where people whisper, and mean it.',
    stories: ['boot-library', 'sand-library', 'ski-library', 'library-cat'],
  },
}

/**
 * Kept outside `collections`, so code that goes through that record doesn't come across it and has
 * to ask for it by this constant.
 */
export const pictures: Collection = {
  title: 'In pictures',
  description: 'Less to read, more to look at.',
  stories: ['picture-balloons', 'six-lights', 'one-lamp', 'everything-else'],
}
