/** The keys of all running tasks ("actions"), so that a task can wait until the previous one with the same key has ended. */
class ActionBaseService {
  private readonly keys: string[] = []

  addAction(key: string) {
    if (!this.isBusy(key)) this.keys.push(key)
  }

  removeAction(key: string) {
    if (this.isBusy(key)) this.keys.splice(this.keys.indexOf(key), 1)
  }

  isBusy(key: string) {
    return this.keys.includes(key)
  }
}

export const ActionService = new ActionBaseService()
