/**
 * Reads a picture's size straight from its header bytes, without decoding it. PNG has it at a
 * fixed place; in a JPEG the segments are walked until a frame header turns up.
 */
const SEGMENT = 0xff
const isFrame = (mark: number) => mark >= 0xc0 && mark <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(mark)

/** Width and height of a JPEG or PNG, as its own header tells them. */
export function pictureSize(bytes: Uint8Array): { width: number; height: number } | undefined {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  if (bytes.length > 24 && view.getUint32(0) === 0x89504e47) return { width: view.getUint32(16), height: view.getUint32(20) }
  if (bytes.length < 4 || view.getUint16(0) !== 0xffd8) return undefined
  // A segment's length includes its own two bytes but not the two of the marker: a length of 16 at
  // offset 2 leads to 20.
  for (let at = 2; at + 9 < bytes.length && bytes[at] === SEGMENT; at += 2 + view.getUint16(at + 2)) {
    if (isFrame(bytes[at + 1])) return { width: view.getUint16(at + 7), height: view.getUint16(at + 5) }
  }
  return undefined
}
