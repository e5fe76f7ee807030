# cmake --install build/release --prefix /usr puts everything where Linux looks for it; any other prefix, such as
# ~/vornak, becomes a folder that holds all the game needs, wherever it is moved: it finds share/vornak from its own place.
include(GNUInstallDirs)
if(CMAKE_INSTALL_PREFIX_INITIALIZED_TO_DEFAULT)
    set(CMAKE_INSTALL_PREFIX ${CMAKE_BINARY_DIR}/vornak CACHE PATH "" FORCE)
endif()
# New folders are for everybody, whatever the umask.
install(CODE [[
    set(folders $ENV{DESTDIR}${CMAKE_INSTALL_PREFIX}/share/vornak) # also that of an earlier installation
    foreach(folder /bin /share/vornak /share/applications /share/icons/hicolor/256x256/apps)
        get_filename_component(path $ENV{DESTDIR}${CMAKE_INSTALL_PREFIX}${folder} ABSOLUTE)
        while(NOT EXISTS ${path})
            list(APPEND folders ${path})
            get_filename_component(path ${path} DIRECTORY)
        endwhile()
    endforeach()
    file(MAKE_DIRECTORY ${folders})
    file(CHMOD ${folders} PERMISSIONS OWNER_READ OWNER_WRITE OWNER_EXECUTE GROUP_READ GROUP_EXECUTE WORLD_READ WORLD_EXECUTE)
]])
install(PROGRAMS $<TARGET_FILE:game> DESTINATION ${CMAKE_INSTALL_BINDIR} RENAME vornak)
install(DIRECTORY ${ASSETS_OUT}/atlas ${ASSETS_OUT}/fonts ${ASSETS_OUT}/language ${ASSETS_OUT}/music
    ${ART_OUT}/ani ${ART_OUT}/game ${CMAKE_SOURCE_DIR}/assets/data ${CMAKE_SOURCE_DIR}/assets/ui
    DESTINATION share/vornak PATTERN *.svg EXCLUDE PATTERN *.stamp EXCLUDE PATTERN done EXCLUDE)
install(FILES ${ASSETS_OUT}/icon.png DESTINATION share/vornak)

install(FILES ${CMAKE_SOURCE_DIR}/cmake/vornak.desktop DESTINATION share/applications)
install(FILES ${ASSETS_OUT}/icon.png DESTINATION share/icons/hicolor/256x256/apps RENAME vornak.png)

# The fonts may be passed on together with their licences.
foreach(font dosis noto-cjk)
    install(FILES /usr/share/doc/fonts-${font}/copyright DESTINATION share/vornak/fonts RENAME ${font}-licence.txt)
endforeach()
