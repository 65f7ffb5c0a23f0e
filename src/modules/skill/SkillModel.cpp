#include "modules/skill/SkillModel.h"

#include "modules/skill/SkillUtils.h"

namespace mirevale::skill {

int SkillModel::current(int skill) const {
	auto group = skillKindList.find(skill / 10'000);
	if (group == skillKindList.end()) return 0;
	auto found = std::ranges::find(group->second, skill % 100, [](int each) { return each % 100; });
	return found == group->second.end() ? 0 : *found;
}

bool SkillModel::isLearned(int inscription) const { return skillOf(inscription) <= current(skillOf(inscription)); }

bool SkillModel::isCanLearn(int inscription) const {
	int now = current(skillOf(inscription));
	return now != 0 && skillOf(inscription) == getNextSkill(now);
}

} // namespace mirevale::skill
