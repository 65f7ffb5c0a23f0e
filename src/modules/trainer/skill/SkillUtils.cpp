#include "modules/trainer/skill/SkillUtils.h"

#include "player/BagUtils.h"

namespace mirevale::skill {

MessageWriter orderFor(int messageId, const std::vector<int>& inscriptions) {
	std::vector<int> ids;
	for (int type : inscriptions)
		if (const auto* item = BagUtils::findInBag(type)) ids.push_back(item->key.id);
	return MessageWriter(messageId).list<"i">(ids);
}

std::string openText(int level) { return fmt::format("人物Lv.{}开放", level); }

std::vector<int> getAllInscription(int level) {
	std::vector<int> skills;
	for (int element = 1; element <= elements; ++element)
		for (int kind = 1; kind <= kinds; ++kind) skills.push_back(skillId(element, kind, level));
	return skills;
}

std::vector<int> getBagInscript(int level) {
	std::vector<int> inscriptions;
	for (int skill : getAllInscription(level)) {
		int type = inscriptionOf(skill);
		auto count = std::min<int64_t>(BagUtils::getBagGoodsNumByTypeId(type), StudyPlaces);
		inscriptions.insert(inscriptions.end(), static_cast<size_t>(count), type);
	}
	return inscriptions;
}

} // namespace mirevale::skill
