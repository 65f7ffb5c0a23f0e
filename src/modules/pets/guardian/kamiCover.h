#pragma once

namespace mirevale::guardian {

/// The fighting pets that a stage of refinement reaches, which the client shows and the server keeps to: by its
/// `attr_type`, 1 to 7, and the pet's place in battle, 1 to 6.
constexpr bool reaches(int attrType, int place) {
	constexpr int back = 6, front = 7;
	if (place < 1 || place > 6) return false;
	switch (attrType) {
	case 1:
		return true;
	case 2:
		return place != 3;
	case 3:
		return place != 1;
	case 4:
		return place != 1 && place != 3;
	case 5:
		return place != 4 && place != 6;
	case back:
		return place > 3;
	case front:
		return place <= 3;
	default:
		return false;
	}
}

} // namespace mirevale::guardian
