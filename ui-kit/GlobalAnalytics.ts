interface AnalyticsService {
  logEvent(name: string, parameters?: Record<string, unknown>): unknown
}

/** The one place where the app leaves its analytics service, when the build has one. */
export const GlobalAnalytics: { service?: AnalyticsService } = {}
