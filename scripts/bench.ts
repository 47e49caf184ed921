/*
 * Builds the app, measures it in a real browser and prints the results as a table beside their
 * aims. The waiting times come first and can be had alone; the rest is measured one after another,
 * so that no two measurements compete for the processor. Some are repeated on an empty page, which
 * shows how slow the machine itself is. All numbers are gathered before the browser and servers
 * close, and the second table is printed after that. An aim that is missed is only to be seen in
 * the output: nothing here fails because of it.
 */
import { build } from 'vite'
import { measureAssistant } from './bench/assistant'
import { serveEmptyPage } from './bench/empty-page'
import { HOMES, measureHome } from './bench/homes'
import { LONG_LISTS, measureScrolling } from './bench/list'
import { measureBytes, measureMemory, measureSpeed, SLOWDOWN } from './bench/measure'
import { measurePool, POOL_VEHICLES } from './bench/pool'
import { measurePublishing } from './bench/publishing'
import { measureTrack, TRACK_POINTS } from './bench/track'
import { measureWaiting, WAITS } from './bench/waiting'
import { measureWaybillTab } from './bench/waybill-tab'
import { measureWeighing } from './bench/weighing'
import { launchBrowser } from './phone'
import { serveApp } from './serve'

type Run<Measures> = { app: Measures; empty: Measures }

/**
 * Sorts the given array itself, so pass one whose order no longer matters. Nine numbers give the
 * fifth; an even count gives the upper of the two middle ones, and an empty list NaN.
 */
const median = (numbers: number[]) => numbers.sort((a, b) => a - b)[numbers.length >> 1] ?? NaN
const kilobytes = (bytes: number) => `${Math.round(bytes / 1024)} KB`
const milliseconds = (time: number) => `${Math.round(time)} ms`

/**
 * Cells are aligned right in columns of 12. An empty string holds a column free, so that the aim
 * stays under its heading.
 */
const print = (title: string, ...cells: string[]) =>
  console.log(title.padEnd(36) + cells.map(cell => cell.padStart(12)).join(''))

// Has to be finished before `serveApp`, which serves the build.
await build({ logLevel: 'warn' })
const browser = await launchBrowser()
const app = await serveApp({ from: 'build' })

const rounds: Awaited<ReturnType<typeof measureWaiting>>[] = []
while (rounds.length < 3) rounds.push(await measureWaiting(browser, app.url))
print('Until data shows, on two bars of signal', 'time', 'in series', 'aim', 'code files', 'requests')
for (const title of Object.keys(WAITS) as (keyof typeof WAITS)[]) {
  const of = (name: keyof (typeof rounds)[0][typeof title]) => rounds.map(waits => waits[title][name])
  print(
    title,
    milliseconds(median(of('time'))),
    // The lowest of all rounds: in some, requests that nobody waits for fit in between.
    String(Math.min(...of('inSeries'))),
    `≤ ${WAITS[title]}`,
    String(median(of('files'))),
    String(median(of('requests'))),
  )
}
// With the argument "waiting" the run ends after the first table. The empty page isn't served yet,
// so only the browser and the app need closing.
if (process.argv.includes('waiting')) {
  await Promise.all([browser.close(), app.close()])
  process.exit()
}

const emptyPage = await serveEmptyPage()

/** By turns, so that a busy moment of this machine meets both. */
async function repeat<Measures>(
  times: number,
  measure: (from: typeof browser, url: string) => Promise<Measures>,
) {
  const runs: Run<Measures>[] = []
  while (runs.length < times) {
    // The two awaits run in this order, never side by side.
    runs.push({ app: await measure(browser, app.url), empty: await measure(browser, emptyPage.url) })
  }
  return runs
}
const bytes = await repeat(1, measureBytes)
/**
 * An odd number of runs gives the median a true middle.
 */
const speed = await repeat(9, measureSpeed)
const memory = await repeat(3, measureMemory)
const homes = HOMES.map(home => ({ ...home, runs: [] as { drawn: number; ready: number }[] }))
// Each round visits every home once. A slow spell then touches all of them, not the five runs of a
// single one, which matters as they are compared with each other.
for (let round = 0; round < 5; round++)
  for (const home of homes) home.runs.push(await measureHome(browser, app.url, home))
const publishing = []
while (publishing.length < 5) publishing.push(await measurePublishing(browser, app.url))
const waybillTab = []
while (waybillTab.length < 5) waybillTab.push(await measureWaybillTab(browser, app.url))
const weighing = await measureWeighing(browser, app.url)
const assistant = []
// Takes the whole `app`, not just its address: it asks the sandbox for a long conversation and
// resets it at the end.
while (assistant.length < 3) assistant.push(await measureAssistant(browser, app))
const track = await measureTrack(browser, app)
const pool = await measurePool(browser, app)
const lists = []
for (const list of LONG_LISTS) lists.push({ ...list, ...(await measureScrolling(browser, app, list)) })
await Promise.all([browser.close(), app.close(), emptyPage.close()])

function line<Name extends string>(
  title: string,
  runs: Run<Record<Name, number>>[],
  name: Name,
  unit: (value: number) => string,
  aim: (empty: number) => string,
) {
  // `aim` gets the bare number of the empty page, so a limit can grow with the machine's slowness.
  // If its first tab takes 200 ms, the app may take 2.5 × 200 = 500 ms.
  const empty = median(runs.map(run => run.empty[name]))
  print(title, unit(median(runs.map(run => run.app[name]))), unit(empty), aim(empty))
}

print(`Medians, processor ${SLOWDOWN}× slower`, 'app', 'empty page', 'aim')
line('First tab can be used: loaded', bytes, 'loaded', kilobytes, () => '≤ 140 KB')
line(
  'First tab can be used: time',
  speed,
  'firstTab',
  milliseconds,
  empty => `≤ ${milliseconds(2.5 * empty)}`,
)
/**
 * The first entry of `HOMES` is the yardstick for the others: if it is drawn in 400 ms, they may
 * take 500 ms.
 */
const newHome = median(homes[0].runs.map(run => run.drawn))
print('The new home is drawn', milliseconds(newHome))
for (const { name, runs } of homes.slice(1)) {
  print(
    `The ${name} home is drawn`,
    milliseconds(median(runs.map(run => run.drawn))),
    '',
    `≤ ${milliseconds(1.25 * newHome)}`,
  )
  print(`The ${name} home takes input`, milliseconds(median(runs.map(run => run.ready))))
}
// The first time compiles the page's code. To compile all ahead would load 1.8 MB onto everybody's phone.
line('A page opens for the first time', speed, 'openPage', milliseconds, () => '≤ 130 ms')
line('A page opens again', speed, 'openAgain', milliseconds, () => '≤ 100 ms')
// Its code is compiled as well, and a long form is drawn at once.
print(
  'The publish page opens, first time',
  milliseconds(median(publishing.map(run => run.opening))),
  '',
  '≤ 380 ms',
)
// The keys of all runs go into one list, so this is the median key and not a median of medians.
print(
  'A key on the price pad is drawn',
  milliseconds(median(publishing.flatMap(run => run.keys))),
  '',
  '≤ 50 ms',
)
// Its code is compiled, its list asked for, and a screen of cards drawn.
print('The waybill tab shows its cards', milliseconds(median(waybillTab)), '', '≤ 400 ms')
print('A key of a weight is drawn', milliseconds(median(weighing)), '', '≤ 50 ms')
print(
  '200 messages of the assistant open',
  milliseconds(median(assistant.map(run => run.opening))),
  '',
  '≤ 500 ms',
)
/**
 * The early piece sets the limit for the late one: 3 ms at the start allows 6 ms at the end. A
 * cost that grows with the length of the reply shows up here.
 */
const firstPiece = median(assistant.map(run => run.atStart))
print('A piece of a reply, at its start', milliseconds(firstPiece))
print(
  'A piece, after 20,000 characters',
  milliseconds(median(assistant.map(run => run.atEnd))),
  '',
  `≤ ${milliseconds(2 * firstPiece)}`,
)
// These numbers come from one run per list, and each list brings its own aim for the slow frames.
for (const { name, rows, usual, oneIn20, aim } of lists) {
  const title = `${rows.toLocaleString('en')} ${name}: a frame`
  print(`${title}, usual`, milliseconds(usual), '', '≤ 17 ms')
  print(`${title}, 1 in 20`, milliseconds(oneIn20), '', `≤ ${milliseconds(aim)}`)
}
const points = `${TRACK_POINTS.toLocaleString('en')} points`
print(`A track of ${points} is drawn`, milliseconds(track.drawing), '', '≤ 500 ms')
print(`${points} play: a frame, usual`, milliseconds(track.usual), '', '≤ 17 ms')
print(`${points} play: 1 in 20`, milliseconds(track.oneIn20), '', '≤ 33 ms')
print(`${POOL_VEHICLES} vehicles pan: a frame, usual`, milliseconds(pool.usual), '', '≤ 17 ms')
print(`${POOL_VEHICLES} vehicles pan: 1 in 20`, milliseconds(pool.oneIn20), '', '≤ 33 ms')
line('Memory after 200 closed pages', memory, 'after200', kilobytes, () => '')
// To be read against the line above: memory that still grows between 200 and 300 pages means that
// closed pages leave something behind.
line('Memory after 300 closed pages', memory, 'after300', kilobytes, () => 'the same')
line('Elements that 100 pages leave behind', memory, 'left', String, () => '0')
