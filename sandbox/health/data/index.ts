/*
 * Turns the written samples of all columns into the Work records that a world starts with. Each
 * sample passes through workOf, which takes its pictures from picturesOf and, for an article, its
 * HTML from article(). Ages in hours become times counted back from the given now, so the samples
 * are equally old in whichever world they are made.
 */
import { toHtml } from '../../articles/article'
import { noteCard, noteSize } from '../../pictures/noteCard'
import { illustration } from '../../pictures/scenes'
import type { Medium } from '../../uploads'
import { films } from '../../films'
import type { Work } from '../work'
import type { ArticleSample, WorkSample } from './sample'
import { chronicWorks } from './works/chronic'
import { familyWorks } from './works/family'
import { feedWorks } from './works/feed'
import { foodWorks } from './works/food'
import { herbWorks } from './works/herbs'
import { medicineWorks } from './works/medicines'
import { sleepWorks } from './works/sleep'
import { sportWorks } from './works/sport'

const samples: WorkSample[] = [
  ...medicineWorks,
  ...chronicWorks,
  ...familyWorks,
  ...foodWorks,
  ...herbWorks,
  ...sportWorks,
  ...sleepWorks,
  ...feedWorks,
]

const HOUR = 3_600_000
const WIDE = { width: 720, height: 480 }

/** The picture or film stands after the first paragraph. */
function article({ text, film, scene }: ArticleSample): string {
  const shown = film
    ? `<video src="${films[film].url}" poster="${films[film].cover}" controls></video>`
    : `<img src="${illustration(...scene, WIDE)}" alt="">`
  // A string pattern replaces the first '</p>' only, so later paragraphs stay as they are.
  return toHtml(text).replace('</p>', `</p>${shown}`)
}

/**
 * The first picture becomes the cover. A film gives its own cover, and an article its one wide
 * scene even when a film stands in its text.
 */
function picturesOf(sample: WorkSample): Medium[] {
  if (sample.kind === 'film') return [{ ...films[sample.film], address: films[sample.film].cover }]
  // Without a scene the notes are left out too, since their cards take their tone from it.
  if (!sample.scene) return []
  if (sample.kind === 'article') return [{ address: illustration(...sample.scene, WIDE), ...WIDE }]
  const { scene, notes = [], id } = sample
  // The id picks the height, so a work keeps its shape: 27 leaves 0 and gets 840, 28 would get 960
  // and 29 would get 760.
  const size = { width: 720, height: [840, 960, 760][id % 3] }
  return [
    { address: illustration(...scene, size), ...size },
    ...notes.map(([heading, ...points]) => ({ address: noteCard(heading, points, scene[1]), ...noteSize })),
  ]
}

function workOf(sample: WorkSample, now: number): Work {
  const { id, by, title, text, likes, kind, hoursAgo } = sample
  const film = kind === 'pictures' ? undefined : sample.film && films[sample.film]
  const pictures = picturesOf(sample)
  // With a film, material is the film file while cover stays a picture. Shares of the likes stand
  // in for the other counts: 4630 likes give 1389 collects and 370 shares. An hoursAgo of 22 puts
  // the time 79,200,000 ms before now.
  return {
    id,
    isArticle: kind === 'article',
    hasFilm: !!film,
    authorId: by,
    title,
    content: kind === 'article' ? article(sample) : text.trim(),
    material: film ? [{ address: film.url, width: film.width, height: film.height }] : pictures,
    cover: pictures[0] && { address: pictures[0].address, width: pictures[0].width, height: pictures[0].height },
    navId: sample.nav ?? 0,
    topicId: sample.topic ?? 0,
    goodsId: sample.goods ?? 0,
    privacy: sample.privacy ?? 0,
    isDraft: !!sample.isDraft,
    isPinned: !!sample.isPinned,
    refusedFor: sample.refusedFor ?? '',
    takenDownFor: sample.takenDownFor ?? '',
    time: now - hoursAgo * HOUR,
    before: { likes, collects: Math.round(likes * 0.3), shares: Math.round(likes * 0.08) },
    editKeys: [],
  }
}

/**
 * Each call makes new Work objects, so setting a field on one world's work leaves the samples and
 * other worlds alone.
 */
export const sampleWorks = (now: number) => samples.map((sample) => workOf(sample, now))
