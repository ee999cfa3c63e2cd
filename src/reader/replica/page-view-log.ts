import {EAnalyticsEvent} from '#/core/events/event-names'
import {reportEvent} from '#/core/events/report-event'

const events: Readonly<Record<string, EAnalyticsEvent>> = {
  THUMB_CACHE_LIMIT: EAnalyticsEvent.RR_THUMB_CACHE_WARNING,
  PDF_CACHE_INCREASE: EAnalyticsEvent.RR_PDF_CACHE_INCREASED,
  PDF_CACHE_DECREASE: EAnalyticsEvent.RR_PDF_CACHE_DECREASED,
  RENDERING_OUT_OF_MEMORY: EAnalyticsEvent.RR_OUT_OF_MEMORY,
  PAGE_PART_LOAD_ERROR: EAnalyticsEvent.RR_PAGE_PART_LOAD_ERROR,
}

export function reportPageViewLog({tag, message}: {tag: string; message: string}) {
  const event = events[tag]
  if (event) reportEvent(event, {message})
  else reportEvent(EAnalyticsEvent.RR_UNKNOWN_EVENT, {tag, message})
}
