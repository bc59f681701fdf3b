import type { ZelkFileStore } from '../../../core-shim/types/stores'
import { makeSettingsFile } from '../../state/settings/makeSettingsFile'

interface Schedule {
  doneAmount: number
  showNext: boolean
  randomShown: boolean
}
type Schedules = { [userId: string]: Schedule }

const firstOnes = [1, 5, 11]
const firstWindow = 12
const windowLength = 8

const file = makeSettingsFile<Schedules, ZelkFileStore>({
  fileName: 'confetti_shown.json',
  getStore: (store) => store,
  parse: (json) => ({ ...json }),
  onFailure: (error) => console.log(String(error)),
})

/** After the first dozen, each window of eight swaps has confetti once, at a place that nobody can foresee. */
function advance({ doneAmount, randomShown }: Schedule): Schedule {
  const done = Number(doneAmount) + 1
  if (done < firstWindow) return { doneAmount: done, showNext: firstOnes.includes(done), randomShown }
  const position = (done - firstWindow) % windowLength
  const wasShown = position > 0 && randomShown
  const showNext = !wasShown && Math.random() * (windowLength - position) < 1
  return { doneAmount: done, showNext, randomShown: wasShown || showNext }
}

/** Whether this user's swap is celebrated. Each question counts as one swap. */
export async function needToShowConfetti(userId: string, fileStore: ZelkFileStore): Promise<boolean> {
  const schedules = (await file.find(fileStore)) ?? {}
  const schedule = schedules[userId] ?? { doneAmount: 0, showNext: true, randomShown: false }
  file.change(fileStore, (all) => ({ ...all, [userId]: advance(schedule) })).catch((error: unknown) => console.log(String(error)))
  return schedule.showNext
}
