# What makes builds fast and strict, where the machine has it.

if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE Dev CACHE STRING "" FORCE)
endif()
set(CMAKE_CXX_FLAGS_DEV "-O1" CACHE STRING "Quick to build; function names for call chains come from the symbol table")

option(KQ_SANITIZE "Build with AddressSanitizer and UndefinedBehaviorSanitizer" OFF)
option(KQ_FUZZ "Build the fuzzers; needs clang and libclang-rt-dev" OFF)

find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_CXX_COMPILER_LAUNCHER)
    # Work trees of one checkout share their results; a precompiled header needs the sloppiness.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CMAKE_SOURCE_DIR}/cmake/compile)
endif()

find_program(MOLD mold)
if(MOLD AND NOT CMAKE_CROSSCOMPILING)
    add_link_options(-fuse-ld=mold)
endif()

# Warnings are errors in the compilers with which every change is checked. A newer one finds something else: it says so, and still
# builds the game.
set(unchecked_GNU 13)
set(unchecked_Clang 15)
if(CMAKE_CXX_COMPILER_VERSION VERSION_LESS "${unchecked_${CMAKE_CXX_COMPILER_ID}}")
    set(strict -Werror)
endif()
add_compile_options(-Wall -Wextra -Wnon-virtual-dtor ${strict} -fdiagnostics-color=always -Winvalid-pch)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    # Reported falsely for inlined Qt containers in this version.
    add_compile_options(-Wno-error=maybe-uninitialized -Wno-error=array-bounds -Wno-error=stringop-overflow)
endif()
if(NOT CMAKE_CXX_COMPILER_ID STREQUAL GNU OR CMAKE_CXX_COMPILER_VERSION VERSION_GREATER_EQUAL 13)
    # A show(text) beside the show() of all elements is meant; "override" finds the others.
    add_compile_options(-Wno-overloaded-virtual)
endif()
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU AND CMAKE_CXX_COMPILER_VERSION VERSION_GREATER_EQUAL 13)
    # Reported falsely for the lists within a Value, which live as long as the record that holds them.
    add_compile_options(-Wno-dangling-reference)
endif()
add_compile_definitions(QT_NO_KEYWORDS QT_NO_CAST_FROM_ASCII QT_NO_CAST_TO_ASCII QT_NO_CAST_FROM_BYTEARRAY
    QT_NO_URL_CAST_FROM_STRING QT_DISABLE_DEPRECATED_BEFORE=0x060400)

# A number too large for its new type, or none at all, becomes something else on a phone than on a PC. That is no part of
# "undefined".
set(checks address,undefined,float-cast-overflow)
if(KQ_SANITIZE)
    add_compile_options(-fsanitize=${checks} -fno-omit-frame-pointer -fno-sanitize-recover=undefined,float-cast-overflow)
    add_link_options(-fsanitize=${checks})
endif()

if(KQ_FUZZ)
    add_compile_options(-fsanitize=fuzzer-no-link,${checks} -fno-sanitize-recover=undefined,float-cast-overflow)
    add_link_options(-fsanitize=${checks})
endif()
