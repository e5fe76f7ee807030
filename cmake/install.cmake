# cmake --install build/release --prefix ~/vornak: a folder that holds all the game needs, wherever it is moved.
if(CMAKE_INSTALL_PREFIX_INITIALIZED_TO_DEFAULT)
    set(CMAKE_INSTALL_PREFIX ${CMAKE_BINARY_DIR}/vornak CACHE PATH "" FORCE)
endif()
install(PROGRAMS $<TARGET_FILE:game> DESTINATION . RENAME vornak)
install(DIRECTORY ${ASSETS_OUT}/atlas ${ASSETS_OUT}/fonts ${ASSETS_OUT}/language ${ASSETS_OUT}/music
    ${ART_OUT}/ani ${ART_OUT}/game ${CMAKE_SOURCE_DIR}/assets/data ${CMAKE_SOURCE_DIR}/assets/ui
    DESTINATION assets PATTERN *.svg EXCLUDE PATTERN *.stamp EXCLUDE PATTERN done EXCLUDE)
install(FILES ${ASSETS_OUT}/icon.png DESTINATION assets)
