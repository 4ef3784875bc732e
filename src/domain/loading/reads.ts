/** Takes what a reply brings; answers false when it holds less than it should, which then is a failure like any other. */
export function reads(take: () => unknown) {
  try {
    return take() !== false
  } catch (error) {
    console.warn('A reply could not be read', error)
    return false
  }
}
