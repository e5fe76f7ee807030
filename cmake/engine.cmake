# The whole game as one object library, and the two programs made of it.
pkg_check_modules(SDL2 REQUIRED IMPORTED_TARGET sdl2)
pkg_check_modules(SDL2_MIXER REQUIRED IMPORTED_TARGET SDL2_mixer)
pkg_check_modules(EPOXY REQUIRED IMPORTED_TARGET epoxy)
pkg_check_modules(FREETYPE REQUIRED IMPORTED_TARGET freetype2)
pkg_check_modules(HARFBUZZ REQUIRED IMPORTED_TARGET harfbuzz)
pkg_check_modules(PNG REQUIRED IMPORTED_TARGET libpng)
pkg_check_modules(ZSTD REQUIRED IMPORTED_TARGET libzstd)
pkg_check_modules(PUGIXML REQUIRED IMPORTED_TARGET pugixml)

sources(GAME src/engine src/platform src/scene src/ui src/screens src/app)
add_library(game_lib OBJECT ${GAME})
target_include_directories(game_lib PUBLIC src)
target_link_libraries(game_lib PUBLIC
    PkgConfig::SDL2 PkgConfig::SDL2_MIXER PkgConfig::EPOXY PkgConfig::FREETYPE PkgConfig::HARFBUZZ
    PkgConfig::PNG PkgConfig::ZSTD PkgConfig::PUGIXML nlohmann_json::nlohmann_json ZLIB::ZLIB PkgConfig::NETTLE Threads::Threads)

add_executable(game src/main.cpp)
target_link_libraries(game PRIVATE game_lib game_rules)

sources(DRIVER src/driver)
add_executable(driver ${DRIVER})
target_link_libraries(driver PRIVATE game_lib game_rules)
target_include_directories(driver PRIVATE tests) # it opens windows with the same samples

# The game runs from its asset folder alone, fonts included.
set(FONTS ${CMAKE_BINARY_DIR}/assets/fonts)
add_custom_command(OUTPUT ${FONTS}/Dosis-ExtraBold.otf ${FONTS}/NotoSansCJK-Bold.ttc
    COMMAND ${CMAKE_COMMAND} -E rm -rf ${FONTS}
    COMMAND ${CMAKE_COMMAND} -E make_directory ${FONTS}
    COMMAND ${CMAKE_COMMAND} -E copy /usr/share/fonts/opentype/dosis/Dosis-ExtraBold.otf ${FONTS}
    COMMAND ${CMAKE_COMMAND} -E copy /usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc ${FONTS})
add_custom_target(fonts ALL DEPENDS ${FONTS}/Dosis-ExtraBold.otf ${FONTS}/NotoSansCJK-Bold.ttc)
