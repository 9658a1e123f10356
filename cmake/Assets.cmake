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

# The package knows a file by its path without ending: what the game asks for by another ending is found by its content. One
# resource a folder, so that a changed picture compiles only its own.
set(assets_root ${CMAKE_SOURCE_DIR}/assets)
file(GLOB asset_folders CONFIGURE_DEPENDS RELATIVE ${assets_root} ${assets_root}/*)
foreach(folder ${asset_folders})
    file(GLOB_RECURSE asset_files CONFIGURE_DEPENDS RELATIVE ${assets_root} ${assets_root}/${folder}/*)
    set(asset_paths "")
    foreach(file ${asset_files})
        string(REGEX REPLACE "\\.[^./]*$" "" alias ${file})
        set_source_files_properties(${assets_root}/${file} PROPERTIES QT_RESOURCE_ALIAS ${alias})
        list(APPEND asset_paths ${assets_root}/${file})
    endforeach()
    if(asset_paths)
        qt_add_resources(assets assets_${folder} PREFIX /assets BASE ${assets_root} FILES ${asset_paths})
    endif()
endforeach()
target_link_libraries(assets PRIVATE Qt6::Core)
