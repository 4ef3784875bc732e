/*
 * Sample ties, keyed by the user who was brought, from which ties.ts makes the first tie of that
 * user.
 */
import type { Scheme } from './ties'

interface SampleTie {
  by: number
  scheme: Scheme
  /**
   * Counted back from the world's beginning: with 90, orders placed more than 90 days before it
   * find no tie.
   */
  daysAgo: number
}

/** 1003 has a team on all three levels; the others are customers of promoters. */
export const sampleTies: Record<number, SampleTie> = {
  1002: { by: 1003, scheme: 'distributor', daysAgo: 90 },
  2001: { by: 1003, scheme: 'distributor', daysAgo: 80 },
  2002: { by: 2001, scheme: 'distributor', daysAgo: 60 },
  2003: { by: 2001, scheme: 'distributor', daysAgo: 52 },
  2004: { by: 2002, scheme: 'distributor', daysAgo: 41 },
  2005: { by: 1003, scheme: 'promoter', daysAgo: 75 },
  2006: { by: 1003, scheme: 'promoter', daysAgo: 33 },
  2007: { by: 1002, scheme: 'promoter', daysAgo: 48 },
  2008: { by: 1002, scheme: 'promoter', daysAgo: 20 },
}
