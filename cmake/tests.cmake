# One test program per folder below tests/: the rules' tests link no window,
# the others link the whole game.
enable_testing()
find_package(GTest REQUIRED)
include(GoogleTest)

function(test_program name library)
    sources(files tests/${name})
    if(files)
        add_executable(test_${name} ${files} tests/main.cpp)
        target_include_directories(test_${name} PRIVATE tests)
        target_link_libraries(test_${name} PRIVATE ${library} ${ARGN} GTest::gtest)
        target_compile_definitions(test_${name} PRIVATE SOURCE_DIR="${CMAKE_SOURCE_DIR}" BUILD_DIR="${CMAKE_BINARY_DIR}")
        add_test(NAME ${name} COMMAND test_${name})
        set_tests_properties(${name} PROPERTIES TIMEOUT 900)
    endif()
endfunction()

foreach(folder core state rules)
    test_program(${folder} game_rules)
endforeach()
if(TARGET game_lib)
    foreach(folder engine app scene ui screens driver)
        test_program(${folder} game_lib game_rules)
    endforeach()
    if(TARGET test_driver)
        add_dependencies(test_driver driver) # they play the real game
    endif()
endif()
