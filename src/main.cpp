#include "engine/platform/CommandLine.h"

int main(int argc, char** argv) {
	engine::Program::Options options;
	options.window.title = "Mirevale";
	return engine::runFromCommandLine(argc, argv, std::move(options), [] {});
}
