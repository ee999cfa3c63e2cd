export type Coordinates = {latitude: number; longitude: number}

/** Asks the device anew, with high accuracy. */
export type GetPosition = () => Promise<Coordinates>
