export interface Episode {
  /** Key of the story that the episode is about. The episode uses the story's image. */
  key: string
  show: string
  title: string
  text: string
  seconds: number
  /** Whether the episode is only music, without speech. */
  isMusic?: boolean
  /** Simulated error: the file is missing, or is sent more slowly than it plays. */
  fault?: 'missing' | 'slow'
}

/** Newest first. */
export const episodes: Episode[] = [
  {
    key: 'night-trains',
    show: 'The Long Way Round',
    title: 'Sleeping at ninety kilometres an hour',
    text: 'Ottilie Brackwater rides the first sleeper in 31 years, and stays awake for most of it.',
    seconds: 300,
  },
  {
    key: 'moss-clock',
    show: 'Small Science',
    title: 'What the moss remembers',
    text: 'A forest keeps a diary. Two people can read it.',
    seconds: 95,
  },
  {
    key: 'column-kettle',
    show: 'Kettle’s On',
    title: 'Nothing to hide except the biscuits',
    text: 'Hester Quillfeather on privacy, crumbs and her neighbours, in twenty seconds.',
    seconds: 20,
  },
  {
    key: 'borrowed-orchestra',
    show: 'Second Row',
    title: 'An orchestra that owns no instruments',
    text: 'How to borrow a tuba, and whom to thank. The whole concert.',
    seconds: 180,
    isMusic: true,
  },
  {
    key: 'rowing-fog',
    show: 'Extra Time',
    title: 'The race that nobody saw',
    text: 'Eight rowers, one cox and a great deal of fog.',
    seconds: 64,
  },
  {
    key: 'post-boat',
    show: 'The Long Way Round',
    title: 'Dentist on deck',
    text: 'Thursdays aboard the Patient Margaret, between two swells.',
    seconds: 210,
  },
  {
    key: 'moon-garden',
    show: 'Small Science',
    title: 'The lost reel',
    text: 'This recording was mislaid in the move. Players go on with the next one.',
    seconds: 120,
    fault: 'missing',
  },
  {
    key: 'canal-swim',
    show: 'Extra Time',
    title: 'Slow water',
    text: 'Comes down the line as slowly as the canal itself.',
    seconds: 120,
    fault: 'slow',
  },
]

export const shows = [...new Set(episodes.map(({show}) => show))].map(name => ({
  name,
  key: episodes.find(({show}) => show === name)!.key,
  count: episodes.filter(({show}) => show === name).length,
}))
