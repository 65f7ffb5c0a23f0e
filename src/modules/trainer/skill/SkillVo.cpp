#include "modules/trainer/skill/SkillVo.h"

#include "modules/trainer/skill/SkillUtils.h"

namespace mirevale::skill {

void SkillLibrary::read(engine::MessageReader& message) {
	message.list([&] {
		const int element = message.read<"c">();
		auto& skills = elements[element];
		// The level stands in the id, too.
		for (auto [id, level, status] : message.list<"icc">())
			if (const auto* row = Config::Skill.find(id); row && row->element() == element) skills.push_back(id);
	});
}

int SkillLibrary::current(int skill) const {
	auto group = elements.find(skill / 10'000);
	if (group == elements.end()) return 0;
	auto found = std::ranges::find(group->second, skill % 100, [](int each) { return each % 100; });
	return found == group->second.end() ? 0 : *found;
}

bool SkillLibrary::isLearned(int inscription) const { return skillOf(inscription) <= current(skillOf(inscription)); }

bool SkillLibrary::isCanLearn(int inscription) const {
	int now = current(skillOf(inscription));
	return now != 0 && skillOf(inscription) == getNextSkill(now);
}

void StudyInfo::read(engine::MessageReader& message) {
	std::tie(freeCount, chips, price1, price2) = message.read<"ciii">();
}

void DrawResult::read(engine::MessageReader& message) {
	// The free draws that are left come with the prices as well.
	message.read<"c">();
	for (auto [first, second, third, type] : message.list<"ccci">()) itemList.push_back({first, second, third, type});
	extralID = message.read<"i">();
}

} // namespace mirevale::skill
