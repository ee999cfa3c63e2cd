Pod::Spec.new do |s|
  s.name = 'OrbelAppBackground'
  s.version = '1.0.0'
  s.summary = 'Lets downloads go on while the application is in the background'
  s.license = 'UNLICENSED'
  s.author = 'The Quillet'
  s.homepage = 'https://quillet.invalid'
  s.source = {path: '.'}
  s.platforms = {ios: '16.4'}
  s.swift_version = '5.9'
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '*.swift'
  s.pod_target_xcconfig = {'DEFINES_MODULE' => 'YES'}
end
