#pragma once
#include <string>

// Where tests and benches find the sources and the build. Only Paths.cpp is compiled with these names in it, so that worktrees
// share the compiler's cache for all other files.
std::string SourceDir();
std::string BuildDir();
