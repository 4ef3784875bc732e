/** What a facility of the phone rejects with. */
export class PhoneFailure extends Error {
  constructor(readonly errMsg: string) {
    super(errMsg)
    this.name = 'PhoneFailure'
  }

  /** The person changed his mind; nothing went wrong. */
  get cancelled() {
    return this.errMsg.endsWith('cancel')
  }
}
