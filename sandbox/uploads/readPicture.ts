/** Loaded with the first picture, so that the server starts without it. */
const painter = () => import('@napi-rs/canvas')

const SAMPLE = 16

const load = async (file: File) => (await painter()).loadImage(Buffer.from(await file.arrayBuffer()))

/**
 * Decodes the whole picture and rejects when that fails, which `keepPicture` turns into a refusal.
 */
export async function sizeOf(file: File): Promise<{ width: number; height: number }> {
  const { width, height } = await load(file)
  return { width, height }
}

export async function averageColour(file: File): Promise<{ r: number; g: number; b: number }> {
  const picture = await load(file)
  const context = (await painter()).createCanvas(SAMPLE, SAMPLE).getContext('2d')
  context.imageSmoothingQuality = 'high'
  // Squeezing the picture to 16 by 16 leaves 256 pixels to average, whatever its size.
  context.drawImage(picture, 0, 0, SAMPLE, SAMPLE)
  const { data } = context.getImageData(0, 0, SAMPLE, SAMPLE)
  // The data holds four values per pixel, so channel 0 sums indexes 0, 4, 8 and so on; alpha is
  // left out.
  const mean = (channel: number) =>
    Math.round(data.reduce((sum, value, i) => (i % 4 === channel ? sum + value : sum), 0) / SAMPLE ** 2)
  return { r: mean(0), g: mean(1), b: mean(2) }
}
