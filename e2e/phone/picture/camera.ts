import type {Storage, System} from '../host'
import type {Model, Process} from '../start-phone'
import {windowOf} from '../windows'
import {draw} from './draw'
import {createFileFinder} from './find-file'
import {onPhone, takePicture} from './take-picture'

const addressOf = (uri: string) => (/^(https?|data):/.test(uri) ? uri : onPhone(uri))

/** Saves the current screen of a running phone as a PNG file. */
export const createCamera =
  (system: System, folder: string, storage: Storage, {window: name, fontScale, scheme = 'light'}: Model) =>
  async ({controls, layout}: Process, file: string) => {
    const window = windowOf(system, name, fontScale)
    const scene = {
      system,
      window,
      boxes: controls.getLayout(),
      viewChanges: controls.viewChanges,
      linesOf: layout.linesOf,
      addressOf,
    }
    const findFile = createFileFinder(folder, system, storage)
    await takePicture(file, draw(controls.screen.shown, scene), {window, scheme, findFile, renderedPages: controls.renderedPages})
  }
