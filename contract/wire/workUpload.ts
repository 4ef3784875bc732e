/** The fields of the form that carries a picture or film of a work. */
export const workUploadFields = {
  file: 'file[]',
  /** 1 = the file is a film. */
  isFilm: 'have_video',
  /** A film's first frame as a JPEG, which becomes its cover. */
  firstFrame: 'first_frame',
} as const
