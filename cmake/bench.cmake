# Benchmarks: they print figures and are built on demand only.
#   cmake --build --preset release --target bench_rules bench_state bench_engine bench_scene bench_screens pacing
# The whole frame of a full mine with its window open: build/release/driver < bench/full-mine.lines
# and of the research tree while it glides on after a drag: bench/research.lines
# and of the world map while it is dragged: bench/map.lines
# (the last line; saves and payments allocate, frames between them do not).
find_package(benchmark QUIET)

function(bench_program name folder)
    sources(files bench/${folder})
    if(files)
        add_executable(${name} EXCLUDE_FROM_ALL ${files})
        target_link_libraries(${name} PRIVATE ${ARGN})
        target_compile_definitions(${name} PRIVATE SOURCE_DIR="${CMAKE_SOURCE_DIR}" BUILD_DIR="${CMAKE_BINARY_DIR}")
    endif()
endfunction()

bench_program(pacing pacing game_rules)
bench_program(life life game_rules)
foreach(program pacing life)
    target_sources(${program} PRIVATE ${CMAKE_SOURCE_DIR}/bench/player/Miner.cpp)
endforeach()
if(benchmark_FOUND)
    bench_program(bench_rules rules game_rules benchmark::benchmark)
    bench_program(bench_state state game_rules benchmark::benchmark)
    bench_program(bench_engine engine game_lib game_rules benchmark::benchmark)
    bench_program(bench_scene scene game_lib game_rules benchmark::benchmark)
    bench_program(bench_screens screens game_lib game_rules benchmark::benchmark)
endif()
