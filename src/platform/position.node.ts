import type {Coordinates, GetPosition} from './position.types'

export const receiver = {find: async (): Promise<Coordinates> => ({latitude: 50.85, longitude: 4.35})}

export const getPosition: GetPosition = () => receiver.find()
