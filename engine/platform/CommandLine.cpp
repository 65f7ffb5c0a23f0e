#include "engine/platform/CommandLine.h"

#include "engine/base/Errors.h"
#include "engine/base/StepWatch.h"
#include "engine/graphics/Renderer.h"

#include <charconv>
#include <cstdio>
#include <stdexcept>

namespace engine {

namespace {

constexpr const char* usage = R"(Options:
  --help           show this
  --headless       run without a window and without sound
  --seconds N      end after N seconds
  --picture FILE   save the last picture as a PNG (with --headless)
  --data FOLDER    keep settings and downloads in this folder
  --steps MS       tell what made steps longer than so many milliseconds of processor time
)";

struct CommandLine {
	Program::Options options;
	double seconds = 0;
	std::string picture = {};
	double longSteps = 0;
};

/// What can't be understood, in words.
struct WrongOption : std::invalid_argument {
	using invalid_argument::invalid_argument;
};

void printUsage(const std::vector<CommandOption>& own) {
	std::fputs(usage, stdout);
	for (const auto& option : own) fmt::print("  {:<16} {}\n", option.name + " " + option.value, option.help);
}

CommandLine read(int argc, char** argv, Program::Options options, const std::vector<CommandOption>& own) {
	CommandLine result{std::move(options)};
	for (int i = 1; i < argc; ++i) {
		std::string_view name = argv[i];
		if (name == "--headless") {
			result.options.headless = true;
			continue;
		}
		auto found = std::find_if(own.begin(), own.end(), [&](const auto& option) { return option.name == name; });
		if (found != own.end() && found->value.empty()) {
			found->take({});
			continue;
		}
		const bool counts = name == "--seconds" || name == "--steps";
		if (!counts && name != "--picture" && name != "--data" && found == own.end())
			throw WrongOption(fmt::format("There is no option {}.", name));
		if (++i == argc) throw WrongOption(fmt::format("{} needs a value.", name));
		std::string_view value = argv[i];
		if (counts) {
			double& number = name == "--steps" ? result.longSteps : result.seconds;
			auto [end, error] = std::from_chars(value.begin(), value.end(), number);
			if (error != std::errc() || end != value.end() || number <= 0)
				throw WrongOption(fmt::format("{} needs a number above 0, not {}.", name, value));
		} else if (name == "--picture") {
			result.picture = value;
		} else if (name == "--data") {
			result.options.writableFolder = value;
		} else {
			found->take(std::string(value));
		}
	}
	if (!result.picture.empty() && !result.options.headless) throw WrongOption("--picture needs --headless.");
	return result;
}

} // namespace

int runFromCommandLine(int argc, char** argv, Program::Options options, const std::function<void()>& start,
                       const std::vector<CommandOption>& own) {
	if (std::find(argv, argv + argc, std::string_view("--help")) != argv + argc) {
		printUsage(own);
		return 0;
	}
	try {
		const CommandLine commandLine = read(argc, argv, std::move(options), own);
		Program program(commandLine.options);
		if (commandLine.longSteps > 0) the<StepWatch>().watch(commandLine.longSteps);
		the<Errors>().guard(start);
		if (the<Errors>().count() > 0) return 1;
		program.run(commandLine.seconds);
		if (!commandLine.picture.empty() && !the<Renderer>().capture().savePng(commandLine.picture)) return 1;
		return the<Errors>().count() > 0 ? 1 : 0;
	} catch (const WrongOption& wrong) {
		fmt::print(stderr, "{} --help lists them all.\n", wrong.what());
		return 2;
	} catch (const std::runtime_error& error) {
		std::fprintf(stderr, "%s\n", error.what());
		return 1;
	}
}

} // namespace engine
