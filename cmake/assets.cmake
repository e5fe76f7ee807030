# Run-time assets: drawn by tools/art, packed by tools/pack, played by tools/sound, the rest linked from assets/.
set(Python3_EXECUTABLE /usr/bin/python3) # Debian's, whichever comes first in the path: it has what scripts/packages.txt brings
find_package(Python3 REQUIRED COMPONENTS Interpreter)
pkg_check_modules(RSVG REQUIRED IMPORTED_TARGET librsvg-2.0)

sources(PACK tools/pack)
add_executable(pack ${PACK})
target_link_libraries(pack PRIVATE PkgConfig::RSVG PkgConfig::ZSTD nlohmann_json::nlohmann_json Threads::Threads)

set(ASSETS_OUT ${CMAKE_BINARY_DIR}/assets)
set(ART_OUT ${CMAKE_BINARY_DIR}/art)
file(GLOB ART_SOURCES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/art/*.py)
file(GLOB_RECURSE HAND_MADE CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/ui/*.svg ${CMAKE_SOURCE_DIR}/assets/game/*.svg)

add_custom_command(OUTPUT ${ART_OUT}/done
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/art/build.py ${ART_OUT}
    COMMAND ${CMAKE_COMMAND} -E touch ${ART_OUT}/done
    DEPENDS ${ART_SOURCES} COMMENT "Drawing pictures")
# Libfontconfig leaks, which would end a debug build here.
add_custom_command(OUTPUT ${ASSETS_OUT}/atlas/done
    COMMAND ${CMAKE_COMMAND} -E env ASAN_OPTIONS=detect_leaks=0 $<TARGET_FILE:pack> ${ASSETS_OUT} ${ART_OUT} ${CMAKE_SOURCE_DIR}/assets
    COMMAND ${CMAKE_COMMAND} -E touch ${ASSETS_OUT}/atlas/done
    DEPENDS ${ART_OUT}/done pack ${HAND_MADE} COMMENT "Packing pictures")

# Folders that the game reads as they stand, and those made above. A link that is right stays: a game may be running.
file(MAKE_DIRECTORY ${ASSETS_OUT})
foreach(folder ${CMAKE_SOURCE_DIR}/assets/data ${CMAKE_SOURCE_DIR}/assets/ui ${ART_OUT}/ani ${ART_OUT}/game)
    get_filename_component(name ${folder} NAME)
    set(link ${ASSETS_OUT}/${name})
    set(target)
    if(IS_SYMLINK ${link})
        file(READ_SYMLINK ${link} target)
    endif()
    if(NOT "${target}" STREQUAL "${folder}")
        file(CREATE_LINK ${folder} ${link} SYMBOLIC)
    endif()
endforeach()

# Texts lie in one file per subject and are joined into one.
set(LANGUAGE ${CMAKE_SOURCE_DIR}/assets/language)
file(GLOB TEXTS CONFIGURE_DEPENDS ${LANGUAGE}/texts/*.tsv)
set(JOIN_TEXTS ${CMAKE_SOURCE_DIR}/tools/join_texts.py ${CMAKE_SOURCE_DIR}/tools/chinese_words.py)
add_custom_command(OUTPUT ${ASSETS_OUT}/language/Language
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/join_texts.py ${LANGUAGE} ${ASSETS_OUT}/language
    DEPENDS ${TEXTS} ${LANGUAGE}/languages.tsv ${JOIN_TEXTS} COMMENT "Joining texts")

# Music and effects are played from their scores, each by itself.
pkg_check_modules(VORBIS REQUIRED IMPORTED_TARGET vorbisenc vorbis ogg)
sources(SOUND tools/sound)
add_executable(sound ${SOUND})
target_compile_options(sound PRIVATE -O3)
target_link_libraries(sound PRIVATE PkgConfig::VORBIS)

set(MUSIC ${CMAKE_SOURCE_DIR}/assets/music)
file(MAKE_DIRECTORY ${ASSETS_OUT}/music)
file(GLOB SCORES CONFIGURE_DEPENDS ${MUSIC}/*.txt)
list(REMOVE_ITEM SCORES ${MUSIC}/instruments.txt)
foreach(score ${SCORES})
    get_filename_component(name ${score} NAME_WE)
    add_custom_command(OUTPUT ${ASSETS_OUT}/music/${name}.ogg
        COMMAND sound ${MUSIC}/instruments.txt ${score} ${ASSETS_OUT}/music/${name}.ogg
        DEPENDS ${score} ${MUSIC}/instruments.txt sound COMMENT "Playing ${name}")
    list(APPEND SOUNDS ${ASSETS_OUT}/music/${name}.ogg)
endforeach()
add_custom_target(sounds DEPENDS ${SOUNDS})

add_custom_target(assets ALL DEPENDS ${ASSETS_OUT}/atlas/done ${ASSETS_OUT}/language/Language)
add_dependencies(assets sounds)
add_dependencies(game assets fonts) # a player builds the game alone
add_dependencies(driver assets fonts)

# Fails when a table names a picture, skeleton or record that nobody draws.
add_test(NAME art_named COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/art/build.py --missing)
set_tests_properties(art_named PROPERTIES LABELS slow)

# Fails when a generated row of a config table was changed by hand.
add_test(NAME data_generated COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/data/check.py)
