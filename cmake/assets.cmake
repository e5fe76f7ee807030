# Run-time assets: drawn by tools/art, packed by tools/pack, the rest linked from assets/.
find_package(Python3 REQUIRED COMPONENTS Interpreter)
pkg_check_modules(RSVG REQUIRED IMPORTED_TARGET librsvg-2.0)

sources(PACK tools/pack)
add_executable(pack ${PACK})
target_link_libraries(pack PRIVATE PkgConfig::RSVG nlohmann_json::nlohmann_json ZLIB::ZLIB Threads::Threads)

set(ASSETS_OUT ${CMAKE_BINARY_DIR}/assets)
set(ART_OUT ${CMAKE_BINARY_DIR}/art)
file(GLOB ART_SOURCES CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tools/art/*.py)
file(GLOB_RECURSE HAND_MADE CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/ui/*.svg ${CMAKE_SOURCE_DIR}/assets/game/*.svg)

add_custom_command(OUTPUT ${ART_OUT}/done
    COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/art/build.py ${ART_OUT}
    COMMAND ${CMAKE_COMMAND} -E touch ${ART_OUT}/done
    DEPENDS ${ART_SOURCES} COMMENT "Drawing pictures")
add_custom_command(OUTPUT ${ASSETS_OUT}/atlas/done
    COMMAND pack ${ASSETS_OUT} ${ART_OUT} ${CMAKE_SOURCE_DIR}/assets
    COMMAND ${CMAKE_COMMAND} -E touch ${ASSETS_OUT}/atlas/done
    DEPENDS ${ART_OUT}/done pack ${HAND_MADE} COMMENT "Packing pictures")

# Folders that the game reads as they stand, and those made above.
file(MAKE_DIRECTORY ${ASSETS_OUT})
foreach(folder data music fonts ui)
    file(MAKE_DIRECTORY ${CMAKE_SOURCE_DIR}/assets/${folder})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/assets/${folder} ${ASSETS_OUT}/${folder} SYMBOLIC)
endforeach()
foreach(folder ani game)
    file(CREATE_LINK ${ART_OUT}/${folder} ${ASSETS_OUT}/${folder} SYMBOLIC)
endforeach()
set(ASSETS_DONE ${ASSETS_OUT}/atlas/done)

# Texts lie in one file per UI package and are joined into one.
if(EXISTS ${CMAKE_SOURCE_DIR}/tools/join_texts.py)
    file(GLOB TEXTS CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/assets/language/*.json ${CMAKE_SOURCE_DIR}/assets/language/texts/*.tsv)
    add_custom_command(OUTPUT ${ASSETS_OUT}/language/Language
        COMMAND ${Python3_EXECUTABLE} -B ${CMAKE_SOURCE_DIR}/tools/join_texts.py
                ${CMAKE_SOURCE_DIR}/assets/language ${ASSETS_OUT}/language
        DEPENDS ${TEXTS} ${CMAKE_SOURCE_DIR}/tools/join_texts.py COMMENT "Joining texts")
    list(APPEND ASSETS_DONE ${ASSETS_OUT}/language/Language)
endif()
add_custom_target(assets ALL DEPENDS ${ASSETS_DONE})
