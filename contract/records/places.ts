interface Region {
  id: number
}

/** The regions of the country by their names: provinces, their cities in `sub`, their districts in `child`. */
export type DistrictTable = Record<string, Region & { sub: Record<string, Region & { child: Record<string, Region> }> }>
