import app from '@/app.json'

export const manifest = app.expo
export const executionEnvironment = 'bare'
