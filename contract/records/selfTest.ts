/** What came out of the user's latest health self-test. */
export interface SelfTestResult {
  /** The symptom that troubles him most. */
  main_zz: string
  /** Where it belongs, such as "呼吸系统". */
  primary_zz: string
  /** All that he has named. */
  zz: string[]
}
