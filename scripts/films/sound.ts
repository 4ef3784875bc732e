/** Soft music for a film of eight seconds, made of numbers alone. */

const RATE = 44_100
const SECONDS = 8

export interface Music {
  /** Sixteen beats in numbered notation: 1 to 7, the same with `'` an octave higher, `.` for a rest. */
  tune: string
  /** What 1 sounds like, in Hz. */
  key: number
}

const steps = [0, 2, 4, 5, 7, 9, 11]
const pitch = (key: number, degree: number, octave = 0) => key * 2 ** (octave + steps[degree - 1] / 12)

/** Tails run over the end into the beginning, so that a repeated film sounds on without a gap. */
function ring(samples: Float32Array, from: number, frequency: number, loudness: number, fading: number, swell = 0.012) {
  const start = Math.round(from * RATE)
  const length = Math.min(samples.length, Math.round(fading * 6 * RATE))
  for (let i = 0; i < length; i++) {
    const time = i / RATE
    const level = loudness * Math.min(1, time / swell) * Math.exp(-time / fading)
    const angle = 2 * Math.PI * frequency * time
    samples[(start + i) % samples.length] += level * (Math.sin(angle) + 0.22 * Math.sin(2 * angle) * Math.exp(-time * 4))
  }
}

export function play({ tune, key }: Music): Buffer {
  const samples = new Float32Array(RATE * SECONDS)
  const notes = tune.match(/[1-7]'?|\./g) ?? []
  notes.forEach((note, beat) => {
    if (note === '.') return
    const tone = pitch(key, Number(note[0]), note.endsWith("'") ? 1 : 0)
    ring(samples, (beat * SECONDS) / notes.length, tone, 0.2, 0.5)
    ring(samples, (beat * SECONDS) / notes.length + 0.26, tone, 0.05, 0.5)
  })
  for (const [bar, chord] of [[1, 5], [6, 3], [4, 1], [5, 2]].entries()) {
    for (const degree of chord) ring(samples, bar * 2, pitch(key, degree, -1), 0.08, 1.1, 0.35)
  }
  const written = Buffer.alloc(samples.length * 2)
  samples.forEach((sample, i) => written.writeInt16LE(Math.round(Math.tanh(sample) * 32_000), i * 2))
  return written
}
