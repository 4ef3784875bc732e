/** What links say of the promoter who shared them, by his kind: 1 promotes for the platform, 2 for a shop. */
export const distributionFlags: Record<number, number> = { 1: 2, 2: 3 }
