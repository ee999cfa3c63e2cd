'use dom'

import type {DOMProps} from 'expo/dom'
import {PDFWorker} from 'pdfjs-dist'
import * as pdfjsWorker from 'pdfjs-dist/build/pdf.worker.mjs'
import {useEffect, useEffectEvent} from 'react'

import {base64ToBytes} from '#/platform/base64'
import {createCanvasDrawer} from './draw-pdf'
import type {PdfPicture} from './pdf-pages.types'
import type {DrawingTask} from './web-view-tasks'

export type DrawingPageProps = {
  /** Answers once there is something to draw. */
  takeTask: () => Promise<DrawingTask>
  readFile: (uri: string) => Promise<string>
  deliver: (id: number, picture: PdfPicture | null, error: string | null) => Promise<void>
  dom?: DOMProps
}

// A page from the application's own files can't start workers. It needs none: as a whole it runs beside the application.
Object.assign(globalThis, {pdfjsWorker})

const never = new AbortController().signal

const createCanvas = (width: number, height: number) => Object.assign(document.createElement('canvas'), {width, height})

/** Runs inside a web view and draws what the application asks for. */
export default function PdfDrawingPage(props: DrawingPageProps) {
  const getProps = useEffectEvent(() => props)
  useEffect(() => {
    let isOpen = true
    const opened = new Set<string>()
    const drawer = createCanvasDrawer(
      createCanvas,
      canvas => (canvas as HTMLCanvasElement).toDataURL('image/jpeg', 0.92),
      PDFWorker.create({}),
    )

    const draw = async ({drawing, closed}: DrawingTask) => {
      for (const uri of closed) if (opened.delete(uri)) drawer.close(uri)
      if (!opened.has(drawing.uri)) {
        drawer.open(drawing.uri, base64ToBytes(await getProps().readFile(drawing.uri)))
        opened.add(drawing.uri)
      }
      return drawer.draw(drawing, never)
    }

    const work = async () => {
      while (isOpen) {
        const task = await getProps().takeTask()
        await draw(task).then(
          picture => getProps().deliver(task.id, picture ?? null, null),
          error => getProps().deliver(task.id, null, String(error)),
        )
      }
    }
    void work()
    return () => void (isOpen = false)
  }, [])
  return null
}
