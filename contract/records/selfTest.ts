/** What came out of the user's latest health self-test. */
export interface SelfTestResult {
  /** The symptom that troubles him most. */
  main_zz: string
  /** All that he has named, such as "咳嗽、发热". */
  primary_zz: string
  /** What it may be. */
  zz: string[]
}
