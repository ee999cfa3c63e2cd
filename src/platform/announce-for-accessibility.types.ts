/** Says something to who hears the screen, once what is being said has ended. For news that no part of the screen shows. */
export type Announce = (text: string) => void
