#include "engine/base/Utf8.h"

#include <cstdint>

namespace engine {

bool isUtf8(std::string_view text) {
	for (size_t i = 0; i < text.size();) {
		auto first = static_cast<uint8_t>(text[i++]);
		if (first < 0x80) continue;
		int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
		if (first < 0xC2 || first > 0xF4 || text.size() - i < static_cast<size_t>(more)) return false;
		uint32_t letter = first & (0x3F >> more);
		for (; more > 0; --more) {
			auto next = static_cast<uint8_t>(text[i++]);
			if ((next & 0xC0) != 0x80) return false;
			letter = letter << 6 | (next & 0x3F);
		}
		bool overlong = (first == 0xE0 && letter < 0x800) || (first == 0xF0 && letter < 0x10000);
		if (overlong || letter > 0x10FFFF || (letter >= 0xD800 && letter < 0xE000)) return false;
	}
	return true;
}

} // namespace engine
