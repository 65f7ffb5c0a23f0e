#include "config/Elves.h"
#include "config/Gift.h"
#include "config/Guardian.h"
#include "config/Skill.h"
#include "config/itemRules.h"

namespace mirevale::Config {

namespace {

/// A pet or a guardian as an item.
GoodsRow creature(int id, int icon, const auto& source) {
	GoodsRow row;
	row.goods_type = id;
	row.icon_id = icon;
	row.type = 10;
	row.color = source.quality;
	row.goods_name = source.name;
	row.desc = source.desc;
	return row;
}

} // namespace

void addInscriptions(Items& items, const Rules& rules) {
	for (const SkillRow& skill : Skill) {
		GoodsRow row;
		row.goods_type = 500000 + skill.id;
		row.icon_id = skill.icon;
		row.subtype = 7;
		row.career = skill.element();
		// In the colours of the skills themselves: white at first.
		row.color = skill.grade() - 1;
		row.lv = skill.lv;
		row.goods_name = fill(rules.at("name"), fmt::arg("skill", skill.name), fmt::arg("grade", skill.grade()));
		row.desc = fill(rules.at(skill.grade() == 1 ? "firstDesc" : "desc"), fmt::arg("skill", skill.name),
		                fmt::arg("grade", skill.grade()), fmt::arg("effect", skill.desc));
		row.useType = 1;
		row.max_overlap = 999;
		items.put(std::move(row));
	}
}

void addPets(Items& items, const Rules& rules) {
	for (const ElvesRow& pet : Elves) items.put(creature(pet.id, pet.icon, pet));
	const Rules& costumes = rules.at("costumes");
	int petId = 600000 + costumes.at("form").get<int>();
	for (int type = costumes.at("from"); type <= costumes.at("to"); ++type, petId += 3) {
		const ElvesRow& pet = Elves[petId];
		GoodsRow row = creature(30000 + type, pet.icon, pet);
		row.goods_name = fill(costumes.at("name"), fmt::arg("pet", pet.name));
		row.desc = fill(costumes.at("desc"), fmt::arg("pet", pet.name));
		row.useType = 1;
		items.put(std::move(row));
	}
}

void addGuardians(Items& items, const Rules& rules) {
	for (const GuardianRow& guardian : Guardian) {
		items.put(creature(guardian.id, guardian.id, guardian));
		GoodsRow chip = creature(guardian.id + 10000, guardian.id, guardian);
		chip.type = 6;
		chip.subtype = 43;
		chip.goods_name = fill(rules.at("name"), fmt::arg("guardian", guardian.name));
		chip.desc = fill(rules.at("desc"), fmt::arg("guardian", guardian.name), fmt::arg("count", guardian.chips));
		chip.max_overlap = 9999;
		items.put(std::move(chip));
	}
}

void addGifts(Items& items) {
	for (const GiftRow& gift : Gift) {
		if (gift.name.empty()) continue;
		GoodsRow row;
		row.goods_type = gift.id;
		row.goods_name = gift.name;
		row.desc = gift.desc;
		row.color = gift.color;
		row.type = gift.type;
		row.subtype = gift.subtype;
		row.useType = 1;
		row.max_overlap = 999;
		items.put(std::move(row));
	}
}

} // namespace mirevale::Config
