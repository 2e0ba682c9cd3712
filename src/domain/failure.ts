/** What can be said of a failure: the keys of its texts in src/frame/texts, where the compiler looks for them. */
export type FailureKey =
  | 'backEnd.accountChanged'
  | 'backEnd.backupNotEncrypted'
  | 'backEnd.notReached'
  | 'backEnd.noteUnreadable'
  | 'backEnd.planGone'
  | 'backEnd.signInExpired'
  | 'backEnd.signInFirst'
  | 'backEnd.siteNotReached'
  | 'backEnd.videoWithoutText'
  | 'importFailures.interrupted'
  | 'importFailures.linkInvalid'
  | 'importFailures.noRecipe'
  | 'importFailures.pageGone'
  | 'importFailures.pageWithoutRecipe'
  | 'importFailures.siteRefuses'

/** An error that people are told of: `failureText` shows the text of its key. The message is for the log. */
export class Failure extends Error {
  /** Undefined where the back end has said in the message what people should read. */
  readonly key: FailureKey | undefined

  constructor(key: FailureKey | undefined, message: string, options?: ErrorOptions) {
    super(message, options)
    this.key = key
  }
}
