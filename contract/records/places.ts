interface Region {
  id: number
}

/** The regions of the country by their names: provinces, their cities in `sub`, their districts in `child`. */
export type DistrictTable = Record<string, Region & { sub: Record<string, Region & { child: Record<string, Region> }> }>

interface NamedRegion extends Region {
  name: string
}

interface CityEntry extends NamedRegion {
  list: NamedRegion[]
}

/** The same regions as a list to pick from. */
export interface ProvinceEntry extends NamedRegion {
  list: CityEntry[]
}
