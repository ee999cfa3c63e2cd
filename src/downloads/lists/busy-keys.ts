/** Keys of tasks that must not run twice at the same time. */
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
