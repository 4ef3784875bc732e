/*
 * Builds the links to the medicine pages and opens them, so that paths and parameter names stand
 * in one place for all callers.
 */
import { buildLink, navigateTo } from '@/platform/pages'

/**
 * Three of the four links begin with this folder; the consultation lies outside it.
 */
const guide = '/pages/healthScience'

/** The words stand out in what the page tells of the medicine. */
export const openDrug = (id: number | string, searchValue: string) =>
  navigateTo(buildLink(`${guide}/findDrugDetail/findDrugDetail`, { searchValue, id }))

export const openDrugResults = (searchValue: string) =>
  navigateTo(buildLink(`${guide}/findDrugSearchResult/findDrugSearchResult`, { searchValue }))

export const openDrugList = (type: string, searchValue: string) =>
  navigateTo(buildLink(`${guide}/findDrugLookMore/findDrugLookMore`, { type, searchValue }))

export const openConsult = () => navigateTo('/pages/onlineConsult/onlineConsult')
