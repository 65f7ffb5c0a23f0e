/*
 * Reads the star map's messages field by field. The order of the reads is that of the message, so
 * neither can change alone.
 */
#include "modules/pets/starMap/StarMapVo.h"

namespace mirevale::starMap {

Bonus readBonus(engine::MessageReader& message) {
	Bonus bonus{};
	for (int& value : bonus) value = message.read<"i">();
	return bonus;
}

void StarVo::read(engine::MessageReader& message) {
	// The first value is read but dropped, for the others to stay in step with the format.
	std::tie(std::ignore, starID, starNum, diaNum, state, name, varietyname, varietyID, type, value) =
	    message.read<"ihiicsscci">();
}

void StarMapVo::read(engine::MessageReader& message) {
	times = message.read<"h">();
	total = readBonus(message);
	stars = message.list<StarVo>();
	// The view finds stars by their position, so star 1 has to come first whatever order the
	// message has.
	std::ranges::stable_sort(stars, {}, &StarVo::starID);
}

void StarReport::read(engine::MessageReader& message) {
	std::tie(times_total, times_success, times_fail, cost) = message.read<"hhhi">();
	gains = readBonus(message);
}

} // namespace mirevale::starMap
