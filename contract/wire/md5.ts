/**
 * Computes the digest from the text's UTF-8 bytes: they are padded to whole blocks of 64, each
 * block is mixed into four 32-bit words of state, and the state is written out as hex. Words are
 * little-endian throughout.
 */
const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32))

const rotate = (value: number, by: number) => (value << by) | (value >>> (32 - by))

/** The 32 hexadecimal digits of a text's MD5 digest. Browsers offer none of their own. */
export function md5(text: string): string {
  const bytes = new TextEncoder().encode(text)
  // Leaves room for the 0x80 byte and the 8-byte length: 55 bytes of text fit into 64, 56 need
  // 128.
  const padded = new DataView(new ArrayBuffer(((bytes.length + 72) >> 6) << 6))
  new Uint8Array(padded.buffer).set(bytes)
  padded.setUint8(bytes.length, 0x80)
  padded.setUint32(padded.byteLength - 8, bytes.length << 3, true)
  // The length counts bits, and this upper half keeps the three that the shift above pushes out.
  padded.setUint32(padded.byteLength - 4, bytes.length >>> 29, true)

  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]
  for (let block = 0; block < padded.byteLength; block += 64) {
    let [a, b, c, d] = state
    for (let i = 0; i < 64; i++) {
      const round = i >> 4
      const [mixed, word] = [
        [(b & c) | (~b & d), i],
        [(d & b) | (~d & c), 5 * i + 1],
        [b ^ c ^ d, 3 * i + 5],
        [c ^ (b | ~d), 7 * i],
      ][round]
      const sum = (a + mixed + SINES[i] + padded.getUint32(block + (word % 16) * 4, true)) | 0
      ;[a, b, c, d] = [d, (b + rotate(sum, SHIFTS[round * 4 + (i % 4)])) | 0, b, c]
    }
    ;[a, b, c, d].forEach((value, i) => (state[i] = (state[i] + value) | 0))
  }
  const digest = new DataView(new ArrayBuffer(16))
  state.forEach((value, i) => digest.setInt32(i * 4, value, true))
  return Array.from(new Uint8Array(digest.buffer), (byte) => byte.toString(16).padStart(2, '0')).join('')
}
