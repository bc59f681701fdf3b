import { strings } from '../locales/strings'
import type { RecoveryQuestion } from '../types'

const ask = (question: string, category: RecoveryQuestion['category'], min_length: number): RecoveryQuestion => ({ question, category, min_length })

/** In the order in which they are offered. */
export const questionsList: readonly RecoveryQuestion[] = [
  ask(strings.change_recovery_question1, 'numeric', 10),
  ask(strings.change_recovery_question2, 'numeric', 10),
  ask(strings.change_recovery_question3, 'numeric', 10),
  ask(strings.change_recovery_question4, 'must', 8),
  ask(strings.change_recovery_question5, 'numeric', 10),
  ask(strings.change_recovery_question6, 'numeric', 10),
  ask(strings.change_recovery_question7, 'address', 10),
  ask(strings.change_recovery_question8, 'address', 10),
  ask(strings.change_recovery_question9, 'string', 8),
  ask(strings.change_recovery_question10, 'string', 8),
  ask(strings.change_recovery_question11, 'numeric', 10),
  ask(strings.change_recovery_question12, 'string', 10),
  ask(strings.change_recovery_question13, 'must', 8),
]
