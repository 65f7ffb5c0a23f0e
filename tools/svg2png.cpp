// Turns an SVG into a PNG just as the game draws it: svg2png IN.svg OUT.png [PIXELS_PER_UNIT]
#include "engine/files/Files.h"
#include "engine/graphics/Image.h"

#include <cstdio>
#include <cstdlib>

int main(int count, char** arguments) {
	if (count < 3) {
		std::fputs("svg2png IN.svg OUT.png [PIXELS_PER_UNIT]\n", stderr);
		return 2;
	}
	const auto content = engine::Files::readFile(arguments[1]);
	const auto image =
	    content ? engine::Image::decode(*content, count > 3 ? std::strtof(arguments[3], nullptr) : 1) : std::nullopt;
	if (image && image->savePng(arguments[2])) return 0;
	std::fprintf(stderr, "could not turn %s into %s\n", arguments[1], arguments[2]);
	return 1;
}
