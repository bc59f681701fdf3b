/*
 * Passes an event name to the analytics service, or drops it when none is set.
 */
import { GlobalAnalytics } from '../../../ui-kit/GlobalAnalytics'

export function logEvent(name: string): void {
  GlobalAnalytics.service?.logEvent(name)
}
