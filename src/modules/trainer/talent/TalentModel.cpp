#include "modules/trainer/talent/TalentModel.h"

namespace mirevale::talent {

void TalentTree::read(engine::MessageReader& message) {
	message.list([&] {
		auto& page = pages[message.read<"c">()];
		for (auto [pos, id, lv, active, next, nextLevel, front, frontActive, frontPos, frontLevel] :
		     message.list<"cicciciccc">())
			page[pos] = {pos, id, lv, active != 0, next, front, frontPos, frontActive != 0};
	});
	int spent;
	std::tie(spent, rest, cost) = message.read<"iii">();
}

void OthersTalents::read(engine::MessageReader& message) {
	message.list([&] {
		auto& page = pages[message.read<"c">()];
		for (auto [pos, id, lv, active] : message.list<"cicc">()) page[pos] = {pos, id, lv, active != 0};
	});
	int spent;
	std::tie(spent, rest) = message.read<"ii">();
}

} // namespace mirevale::talent
