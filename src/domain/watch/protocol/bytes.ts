export const be16 = (bytes: number[], at: number) => bytes[at]! * 0x100 + bytes[at + 1]!
export const be32 = (bytes: number[], at: number) => be16(bytes, at) * 0x10000 + be16(bytes, at + 2)

export const toBytes32 = (value: number) => [24, 16, 8, 0].map((shift) => (value >>> shift) & 0xff)

const hex = (byte: number) => byte.toString(16).padStart(2, '0')

/** Such as `96 00 0b`. */
export const frameHex = (bytes: number[]) => bytes.map(hex).join(' ')

/** Such as `AA:BB:CC:DD:EE:01`. */
export const formatMacParts = (bytes: number[]) => bytes.map(hex).join(':').toUpperCase()
