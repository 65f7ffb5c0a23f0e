#include "pieces/PetInfo.h"

#include "config/ElvesExp.h"
#include "config/Goods.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/ScrollList.h"
#include "pieces/PetDetailInfo.h"
#include "pieces/PetFigure.h"
#include "pieces/PetItem.h"
#include "player/PetUtils.h"
#include "player/pet_lang.h"
#include "ui/ColorUtils.h"

namespace mirevale {

PetInfo::PetInfo()
    : ScreenView("pet/petInfo.xml") {
	onTap("breakdownBtn", [this] { open<PetDetailInfo>(info); });
	keep(the<PetController>().skills.watch([this] { return isShown(); }, [this](const auto&) { showSections(); }));
}

void PetInfo::setInfo(const PetVo& pet) {
	info = pet;
	find<PetFigure>("figure")->setPetInfo(&info);
	setText("name", info.title());
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(info.pet_star)));
	find<Picture>("attackSign")->setPath(fmt::format("commonUI/newres/pet_sign{}.png", info.att_type));
	bool physical = info.att_type == 1;
	setText("attackText", physical ? "物攻" : "法攻");
	find<Label>("attackText")->setColor(physical ? Color{217, 177, 37} : Color{39, 106, 228});
	for (int attribute : {PetUtils::Attack, PetUtils::Life, PetUtils::Defence, PetUtils::Speed})
		setText(fmt::format("prop{}", attribute), std::to_string(info.prop(attribute)));
	PetUtils::showStars(*root, info);

	// At the highest level nothing is missing.
	const bool grows = info.pet_maxExp > 0 && info.pet_lv < static_cast<int>(Config::ElvesExp.size());
	double percent = grows ? 100.0 * info.pet_exp / info.pet_maxExp : 100;
	find<LoadingBar>("exp")->setPercent(percent);
	setText("expText", grows ? fmt::format("{}/{}", info.pet_exp, info.pet_maxExp) : "已满级");
	showForms();
	the<PetController>().askForSkills(info.key);
	showSections();
	find<ScrollList>("list")->scrollToStart();
}

void PetInfo::showForms() {
	int current = (std::max(1, info.pet_shape) - 1) % 3 + 1;
	for (int form = 1; form <= 3; ++form) {
		const auto& row = Config::Goods[info.pet_typeId - current + form];
		find<Picture>(fmt::format("formPet{}", form))->setPath(fmt::format("icon/head/pet/{}.png", row.icon_id));
		find(fmt::format("formPet{}", form))->setOpacity(form == current ? 255 : 150);
		auto write = [&](const char* label, std::string text, int color) {
			auto found = find<Label>(fmt::format("{}{}", label, form));
			found->setText(std::move(text));
			found->setColor(ColorUtils::getRgbaColor(color));
		};
		constexpr const char* states[] = {"初始", "一转", "二转"};
		write("formName", row.goods_name, form == current ? PetUtils::starColor(info.pet_star) : Palette::Grey);
		write("formState", states[form - 1], form == current ? Palette::Green : Palette::Grey);
	}
}

void PetInfo::addHead(std::string_view title, std::string_view note) {
	auto head = loadLayout("pet/petInfoHead.xml");
	head->find<Label>("title")->setText(std::string(title));
	head->find<Label>("note")->setText(std::string(note));
	find<ScrollList>("list")->add(head);
}

Ref<Node> PetInfo::addLine(const std::string& name, int color, const std::string& text) {
	auto line = loadLayout("pet/petInfoItem.xml");
	auto label = line->find<Label>("name");
	label->setText(name);
	label->setColor(ColorUtils::getRgbaColor(color));
	line->find<Label>("desc")->setText(text);
	find<ScrollList>("list")->add(line);
	return line;
}

void PetInfo::showSections() {
	auto list = find<ScrollList>("list");
	list->removeChildren();
	auto addTalent = [&](int id, int color, const std::string& more = {}) {
		const auto& talent = Config::Talent[id];
		auto line = addLine(talent.name + more, color, talent.desc);
		line->find<PetItem>("cell")->setGift(id);
		return line;
	};

	constexpr int divineStars = 5;
	if (!info.god_gift.empty() && info.pet_star >= divineStars) {
		addHead("天命");
		for (auto [id, active] : info.god_gift) {
			auto line = addTalent(id, active ? Palette::Orange : Palette::Grey, active ? "(激活)" : "(未激活)");
			line->find<PetItem>("cell")->setGrey(!active);
			if (!active) line->find<Label>("desc")->setColor(ColorUtils::getRgbaColor(Palette::Grey));
		}
	}

	addHead("天赋", "(星级越高，天赋品质越高)");
	for (const auto* gifts : {&info.base_gift, &info.special_gift})
		for (int id : *gifts) addTalent(id, Palette::Purple);
	for (int place = 1; place <= 5; ++place) {
		if (place <= std::ssize(info.other_gift)) {
			addTalent(info.other_gift[static_cast<size_t>(place - 1)], Palette::Purple);
			continue;
		}
		auto line = addLine(std::string(pet_lang.list("infoContent")[place]), Palette::White, "");
		line->find<PetItem>("cell")->setPicture("commonUI/newres/question.png");
	}

	addHead("技能");
	auto taken = the<PetController>().model.takenSkills(info.key);
	for (int slot = 1; slot <= 4; ++slot) {
		if (PetUtils::getOpenSkillSign(slot, info.pet_lv)) {
			addLine("", Palette::White, "")->find<PetItem>("cell")->setOpenLv(skillGate(slot));
		} else if (slot <= std::ssize(taken)) {
			const auto& skill = Config::Skill[taken[static_cast<size_t>(slot - 1)].skill_id];
			addLine(skill.name, skill.grade(), skill.desc)->find<PetItem>("cell")->setSkill(skill.id);
		} else {
			// Until the skills have come nobody knows.
			const bool known = the<PetController>().model.skillsOf(info.key);
			addLine(known ? "未学习" : "", Palette::White, known ? "无" : "")->find<PetItem>("cell")->setEmpty(false);
		}
	}

	addHead("描述");
	auto text = make<Label>(info.pet_desc, 20.f);
	text->setBox({560, 0});
	text->setAlign(Align::Start);
	list->add(text);
}

} // namespace mirevale
