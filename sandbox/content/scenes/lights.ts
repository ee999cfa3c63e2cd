/*
 * Holds the named colour palettes and the types that scenes use. A scene receives one Light and
 * returns markup as a string, so the same drawing is recoloured by passing another palette.
 */
import type {Random} from '#sandbox/content/random'

/** Colours of a scene: the sky from top to horizon, the land from background to foreground, and an accent. */
export interface Light {
  /**
   * Keep the #rrggbb form: lighthouse compares sky[0] with '#3' as text to choose between stars
   * and clouds.
   */
  sky: [string, string, string]
  land: [string, string, string, string]
  accent: string
  pale: string
}

/**
 * Any string is accepted as a key, so an unknown name gives undefined at run time. In each palette
 * land runs from lightest to darkest.
 */
export const lights: Record<string, Light> = {
  dawn: {
    sky: ['#5f7f9c', '#e3b99a', '#f7e0c0'],
    land: ['#a9a7ab', '#7b8590', '#4d5f6d', '#263743'],
    accent: '#c8553d',
    pale: '#fff3dd',
  },
  noon: {
    sky: ['#7fb0cc', '#b9d6dd', '#eaf0e4'],
    land: ['#a9c0b4', '#7d9f86', '#54795c', '#2f4d3b'],
    accent: '#d98b2b',
    pale: '#fdf8e8',
  },
  dusk: {
    sky: ['#2e3a5c', '#a4607a', '#f0a46f'],
    land: ['#8a5b78', '#5f4667', '#3c3352', '#1e2036'],
    accent: '#f5c15c',
    pale: '#ffe9c4',
  },
  night: {
    sky: ['#0f1b33', '#1f3456', '#3d5d80'],
    land: ['#2b456a', '#1f3351', '#152440', '#0b1528'],
    accent: '#f3cf7a',
    pale: '#dfe9f2',
  },
  grey: {
    sky: ['#8e9aa3', '#b9c0c2', '#dcdcd4'],
    land: ['#a4abab', '#7f8989', '#566263', '#2f3a3d'],
    accent: '#b5462f',
    pale: '#f3f1ea',
  },
  autumn: {
    sky: ['#8fb0b8', '#dccfae', '#f5e6c4'],
    land: ['#c9a06c', '#b0703c', '#7d4326', '#3f2419'],
    accent: '#8d2f1f',
    pale: '#fff6e0',
  },
  winter: {
    sky: ['#7c9bb5', '#b9cfdc', '#eef3f4'],
    land: ['#d4e0e6', '#a8bccb', '#6d879c', '#32475a'],
    accent: '#bd4a3a',
    pale: '#ffffff',
  },
}

export type Scene = (random: Random, light: Light) => string
