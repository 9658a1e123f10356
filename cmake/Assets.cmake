# Pictures, sounds and fonts travel inside the program, under the paths that the game asks for.

set(fonts_found ${CMAKE_BINARY_DIR}/fonts)
foreach(font
    wine/fonts/tahoma.ttf wine/fonts/tahomabd.ttf
    fonts/truetype/liberation/LiberationSans-Regular.ttf fonts/truetype/liberation/LiberationSans-Bold.ttf)
    find_file(font_file NAMES ${font} PATHS /usr/share REQUIRED NO_CACHE)
    get_filename_component(font_name ${font} NAME)
    configure_file(${font_file} ${fonts_found}/${font_name} COPYONLY)
    unset(font_file)
endforeach()

# The resources come as objects of their own; the library only carries them.
file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/assets.cpp CONTENT "")
add_library(assets STATIC ${CMAKE_BINARY_DIR}/assets.cpp)
file(GLOB font_files ${fonts_found}/*.ttf)
qt_add_resources(assets fonts PREFIX /fonts BASE ${fonts_found} FILES ${font_files})

file(GLOB_RECURSE asset_files CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/*.svg ${CMAKE_SOURCE_DIR}/assets/*.png
    ${CMAKE_SOURCE_DIR}/assets/*.jpg ${CMAKE_SOURCE_DIR}/assets/*.json)
if(asset_files)
    qt_add_resources(assets pictures PREFIX /assets BASE ${CMAKE_SOURCE_DIR}/assets FILES ${asset_files})
endif()
target_link_libraries(assets PRIVATE Qt6::Core)
