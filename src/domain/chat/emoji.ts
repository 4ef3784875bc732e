/** The smileys that every phone can draw, from the first to the last of their kind. */
const faces = Array.from({ length: 0x38 }, (_, i) => String.fromCodePoint(0x1f600 + i))

/** Each is one sign of two 16-bit units. */
export const emojis = [...faces, ...Array.from('👍👎👌👏🙏💪👀👋💊💉🏥🌹🌻🌞🎉🎁🍵🍎🍚')]
