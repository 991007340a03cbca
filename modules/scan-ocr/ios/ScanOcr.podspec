Pod::Spec.new do |s|
  s.name           = 'ScanOcr'
  s.version        = '1.0.0'
  s.summary        = 'Reads the Chinese text in a picture'
  s.homepage       = 'https://kavlo.app'
  s.license        = 'Proprietary'
  s.author         = 'kavlo'
  s.platforms      = { :ios => '16.4' }
  s.swift_version  = '5.9'
  s.source         = { git: '' }
  s.static_framework = true

  s.dependency 'ExpoModulesCore'

  s.source_files = '**/*.swift'
end
