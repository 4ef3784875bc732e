/** The usual range of each reading, both ends included. App and server judge alike. */
export const usual = {
  hr: { from: 60, to: 100 },
  spo2: { from: 95, to: 100 },
  sbp: { from: 80, to: 139 },
  dbp: { from: 60, to: 90 },
}

/** Where the next level of stress begins. */
export const stressLevels = { normal: 30, raised: 60, high: 80 }
