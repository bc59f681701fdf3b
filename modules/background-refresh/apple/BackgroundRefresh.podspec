Pod::Spec.new do |s|
  s.name           = 'BackgroundRefresh'
  s.version        = '1.0.0'
  s.summary        = 'Whether the system keeps the app from refreshing in the background'
  s.license        = 'UNLICENSED'
  s.author         = 'Zelk'
  s.homepage       = 'https://zelk.example'
  s.platforms      = { :ios => '16.4' }
  s.swift_version  = '5.9'
  s.source         = { git: '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files   = '*.swift'
end
