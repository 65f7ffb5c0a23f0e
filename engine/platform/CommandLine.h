#pragma once

#include "engine/platform/Program.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {

/// An option that only this program has, as in {"--services", "URL", "use the services there", take}. Without a name
/// for its value it has none.
struct CommandOption {
	std::string name, value, help;
	std::function<void(const std::string& value)> take;
};

/// What a main function does: reads the command line into the options, starts the program with the given function, runs
/// it, and returns the exit code, which is 0 only when no error was reported.
int runFromCommandLine(int argc, char** argv, Program::Options options, const std::function<void()>& start,
                       const std::vector<CommandOption>& own = {});

} // namespace engine
