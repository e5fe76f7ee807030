# One test program per folder below tests/: the rules' tests link no window,
# the others link the whole game.
enable_testing()
find_package(GTest REQUIRED)
include(GoogleTest)

# `parts`: how many processes share its tests, so that a slow program doesn't hold up the others.
function(test_program name library parts)
    sources(files tests/${name})
    add_executable(test_${name} ${files} tests/main.cpp)
    target_include_directories(test_${name} PRIVATE tests)
    target_compile_options(test_${name} PRIVATE -include ${CMAKE_SOURCE_DIR}/tests/PrintEnums.h)
    target_link_libraries(test_${name} PRIVATE ${library} ${ARGN} paths GTest::gtest)
    foreach(part RANGE 1 ${parts})
        set(test ${name})
        if(parts GREATER 1)
            set(test ${name}_${part})
        endif()
        math(EXPR index "${part} - 1")
        add_test(NAME ${test} COMMAND test_${name})
        set_tests_properties(${test} PROPERTIES TIMEOUT 900
            ENVIRONMENT "GTEST_TOTAL_SHARDS=${parts};GTEST_SHARD_INDEX=${index}")
    endforeach()
endfunction()

foreach(folder core state rules)
    test_program(${folder} game_rules 1)
endforeach()
foreach(folder engine app scene screens)
    test_program(${folder} game_lib 1 game_rules)
endforeach()
test_program(ui game_lib 4 game_rules)
test_program(driver game_lib 24 game_rules)
add_dependencies(test_driver driver game) # they play the real game
# These close the game's window, and a graphics driver that was unloaded looks like a leak to a debug build.
set_property(TEST app APPEND PROPERTY ENVIRONMENT "ASAN_OPTIONS=detect_leaks=0")
