// What kinds of vehicles there are, and what they carry.
export const LENGTHS = '1.4 1.8 2.7 3.3 3.8 4.2 5 6.2 6.8 7.7 8.2 8.7 9.6 11.7 12.5 13 13.7 15 16 17.5'.split(
  ' ',
)

/** Name → its code, and the shortest and longest that are built. */
export const TYPES = {
  厢式: ['140', 2.7, 17.5],
  高栏: ['120', 3.8, 17.5],
  平板: ['130', 3.3, 17.5],
  高低板: ['150', 13, 17.5],
  自卸: ['250', 4.2, 13],
  集装箱: ['170', 6.8, 17.5],
  冷藏: ['160', 3.3, 15],
  厢式保温: ['210', 3.3, 15],
  棉被车: ['180', 4.2, 13],
  罐式车: ['230', 6.8, 13],
  飞翼车: ['190', 7.7, 17.5],
  爬梯车: ['200', 9.6, 17.5],
  面包车: ['100', 1.4, 2.7],
  依维柯: ['110', 2.7, 3.8],
  其他: ['240', 1.4, 17.5],
} as const
export type TypeName = keyof typeof TYPES

export const codeOf = (name: TypeName) => TYPES[name][0]

/** A vehicle is called "高栏车" where its type is "高栏". */
export const vehicleName = (type: TypeName) => (/[车柯他]$/.test(type) ? type : `${type}车`)
const CODES_BY_NAME = new Map(
  Object.entries(TYPES).map(([type, [code]]) => [vehicleName(type as TypeName), code]),
)
export const codeOfVehicle = (name: string) => CODES_BY_NAME.get(name)

/** By the shortest length that carries it, in kg. From 12 metres on they are trailers. */
const RATED_LOADS = [
  [12, 34_000],
  [9, 18_000],
  [6, 10_000],
  [4, 1800],
  [0, 1000],
] as const
/** Even the short ones of these are trailers. */
const HEAVY = ['自卸车', '罐式车']

export const ratedLoadOf = ({ type, length }: { type: string; length: number }) =>
  RATED_LOADS.find(([shortest]) => length + (HEAVY.includes(type) ? 4 : 0) >= shortest)![1]

/** Each type in every length in which it is built. */
export const ALL_VEHICLES = Object.entries(TYPES).flatMap(([type, [, shortest, longest]]) =>
  LENGTHS.map(Number)
    .filter(length => length >= shortest && length <= longest)
    .map(length => ({ type: vehicleName(type as TypeName), length })),
)
