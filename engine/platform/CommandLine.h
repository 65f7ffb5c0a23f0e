#pragma once

#include "engine/platform/Program.h"

#include <functional>

namespace engine {

/// What a main function does: reads the command line into the options, starts the program with the given function, runs
/// it, and returns the exit code, which is 0 only when no error was reported.
int runFromCommandLine(int argc, char** argv, Program::Options options, const std::function<void()>& start);

} // namespace engine
