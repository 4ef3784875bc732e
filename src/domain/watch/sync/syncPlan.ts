/*
 * Lays out the commands of a full sync as plain data; syncRun queues them, and the queue reads the
 * options to drop needless questions.
 */
import type { Probe } from '../health/coverage'
import { buildHrvCommand, buildStressCommand, buildTimeCommand, commands } from '../protocol/commands'
import type { QueuedCommand } from './commandQueue'

/**
 * Ascending, so day 0 is asked before older days. Offset 0 is falsy, which is why the queue never
 * drops it.
 */
const DAYS = [0, 1, 2, 3, 4, 5, 6]

type Question = (base: number, daysBack: number) => number[]

/** Everything that a sync asks the watch, in order. */
export function syncPlan(base: number): QueuedCommand[] {
  const ask = (probe: Probe, question: Question, day: number): QueuedCommand => ({
    bytes: question(base, day),
    options: { queryOffset: day, probe },
  })
  // Five single commands and 35 questions by day make 40 in all.
  return [
    { bytes: buildTimeCommand() },
    { bytes: commands.battery },
    { bytes: commands.setting },
    { bytes: commands.currentValues },
    { bytes: commands.activity(base) },
    ...DAYS.map((day) => ask('sleep', commands.sleep, day)),
    ...DAYS.flatMap((day) => [ask('vitals', commands.vitals, day), ask('glucose', commands.glucose, day)]),
    ...DAYS.map((day) => ask('hrv', buildHrvCommand, day)),
    ...DAYS.map((day) => ask('stress', buildStressCommand, day)),
  ]
}
