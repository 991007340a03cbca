import { SharedObject } from 'expo'
import type { AudioEvents, AudioStatus } from 'expo-audio'

/** Plays everything in no time. */
export class AudioPlayer extends SharedObject<AudioEvents> {
  play() {
    const end = { playing: false, currentTime: 1, duration: 1, didJustFinish: true } as AudioStatus
    setTimeout(() => this.emit('playbackStatusUpdate', end))
  }
  pause() {}
  replace() {}
  remove() {}
  setPlaybackRate() {}
}

export class AudioRecorder {
  prepareToRecordAsync() {}
}

export const setAudioModeAsync = async () => {}
