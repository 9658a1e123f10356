# Pictures, sounds and fonts travel inside the program, under the paths that the game asks for.

set(fonts_found ${CMAKE_BINARY_DIR}/fonts)
foreach(font
    wine/fonts/tahoma.ttf wine/fonts/tahomabd.ttf
    fonts/truetype/liberation/LiberationSans-Regular.ttf fonts/truetype/liberation/LiberationSans-Bold.ttf)
    # Also for a phone they lie on this machine.
    find_file(font_file NAMES ${font} PATHS /usr/share REQUIRED NO_CACHE NO_CMAKE_FIND_ROOT_PATH)
    get_filename_component(font_name ${font} NAME)
    configure_file(${font_file} ${fonts_found}/${font_name} COPYONLY)
    unset(font_file)
endforeach()

# The resources come as objects of their own; the library only carries them.
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/assets.cpp CONTENT "")
add_library(assets STATIC ${CMAKE_BINARY_DIR}/assets.cpp)
file(GLOB font_files ${fonts_found}/*.ttf)
qt_add_resources(assets fonts PREFIX /fonts BASE ${fonts_found} FILES ${font_files})
target_link_libraries(assets PRIVATE Qt6::Core)

# The icon sets that pictures are drawn from.
set(drawing ${CMAKE_SOURCE_DIR}/tools/assets)
set(icon_sets ${drawing}/node_modules/fetched)
add_custom_command(OUTPUT ${icon_sets}
    COMMAND ${CMAKE_SOURCE_DIR}/tools/icons DEPENDS ${drawing}/package-lock.json COMMENT "Looking for the icon sets")

# Two thousand pictures are a second's work; compiled as source text they would take ten. Where none came out different,
# nothing is linked again: the language file is read for the game's name only.
set(pictures ${CMAKE_BINARY_DIR}/pictures)
file(GLOB drawing_files CONFIGURE_DEPENDS ${drawing}/*.py)
file(GLOB_RECURSE asset_files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/*)
add_custom_command(OUTPUT ${pictures}.rcc
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${pictures}
    COMMAND ${drawing}/pack ${pictures}
    COMMAND ${CMAKE_COMMAND} -E env QT_RCC_SOURCE_DATE_OVERRIDE=1
        $<TARGET_FILE:Qt6::rcc> --binary --compress 3 --output ${pictures}/all ${pictures}/pictures.qrc
    COMMAND ${CMAKE_COMMAND} -E copy_if_different ${pictures}/all ${pictures}.rcc
    DEPENDS ${icon_sets} ${drawing}/pack ${drawing_files} ${asset_files} ${CMAKE_SOURCE_DIR}/gamehost/texts/start.json
    COMMENT "Drawing the pictures" VERBATIM)
configure_file(${CMAKE_SOURCE_DIR}/cmake/Pictures.cpp.in ${CMAKE_BINARY_DIR}/pictures.cpp @ONLY)
set_source_files_properties(${CMAKE_BINARY_DIR}/pictures.cpp PROPERTIES OBJECT_DEPENDS ${pictures}.rcc)
add_library(pictures OBJECT ${CMAKE_BINARY_DIR}/pictures.cpp)
target_link_libraries(pictures PRIVATE Qt6::Core)
target_sources(assets INTERFACE $<TARGET_OBJECTS:pictures>)

# Whose work it is travels along.
set(licences ${CMAKE_BINARY_DIR}/licences.txt)
add_custom_command(OUTPUT ${licences} COMMAND ${drawing}/licences ${licences}
    DEPENDS ${icon_sets} ${drawing}/licences COMMENT "Collecting the licences" VERBATIM)
qt_add_resources(assets licences PREFIX / BASE ${CMAKE_BINARY_DIR} FILES ${licences})
