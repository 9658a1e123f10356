# The sound effects are made from their description. The package knows them by path without ending, like all its files.

find_package(Python3 REQUIRED COMPONENTS Interpreter)
set(effects ${CMAKE_SOURCE_DIR}/assets/sounds/effects.json)
set(sounds_made ${CMAKE_BINARY_DIR}/sounds)
file(MAKE_DIRECTORY ${sounds_made})

set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${effects})
file(STRINGS ${effects} effect_lines REGEX "\"sfx_")
foreach(line ${effect_lines})
    string(REGEX MATCH "sfx_[a-z0-9]+" name ${line})
    list(APPEND sound_files ${sounds_made}/${name}.wav)
    set_source_files_properties(${sounds_made}/${name}.wav PROPERTIES QT_RESOURCE_ALIAS ${name})
endforeach()
add_custom_command(OUTPUT ${sound_files}
    COMMAND Python3::Interpreter ${CMAKE_SOURCE_DIR}/tools/sounds ${effects} ${sounds_made}
    DEPENDS ${effects} ${CMAKE_SOURCE_DIR}/tools/sounds)
qt_add_resources(assets sounds PREFIX /assets/sounds FILES ${sound_files})
