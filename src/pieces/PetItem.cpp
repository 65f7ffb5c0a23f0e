#include "pieces/PetItem.h"

#include "config/Goods.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "engine/ui/Layouts.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/fillWith.h"

namespace mirevale {

namespace {

/// The names are small and lie on night skies, where the blue and purple of the palette are lost.
Color paler(Color color) {
	auto part = [](uint8_t value) { return static_cast<uint8_t>(value + (255 - value) * 2 / 5); };
	return {part(color.r), part(color.g), part(color.b), color.a};
}

} // namespace

PetItem::PetItem() {
	auto cell = loadLayout("pet/petItem.xml");
	picture = cell->find<Picture>("picture");
	frame = cell->find<Picture>("frame");
	light = cell->find<Picture>("light");
	plusSign = cell->find<Picture>("plus");
	lock = cell->find("lock");
	levelText = cell->find<Label>("level");
	nameText = cell->find<Label>("name");
	setAnchor({0.5f, 0.5f});
	fillWith(*this, cell);
	setEmpty();
}

void PetItem::show(const std::string& path, const std::string& newTitle, int color) {
	picture->setVisible(!path.empty());
	if (!path.empty()) picture->setPath(path);
	plusSign->setVisible(false);
	lock->setVisible(false);
	levelText->setText("");
	find("opens")->setVisible(false);
	title = newTitle;
	titleColor = color;
	if (named) setShowName(true);
}

void PetItem::setPetInfo(const PetVo* pet) {
	if (!pet) return setEmpty();
	show(fmt::format("icon/goods/pet/{}.png", pet->icon_id), fmt::format("Lv.{}{}", pet->pet_lv, pet->title()),
	     PetUtils::starColor(pet->pet_star));
	setSkillColor(std::min(pet->pet_star, 6));
}

void PetItem::setPet(int typeId) {
	const auto& row = Config::Goods[typeId];
	show(fmt::format("icon/goods/pet/{}.png", row.icon_id), row.goods_name);
	setSkillColor(row.color + 1);
}

void PetItem::setSkill(int skillId) {
	const auto& skill = Config::Skill[skillId];
	show(fmt::format("icon/skill/{}.png", skill.icon), skill.name, skill.grade());
	setSkillColor(skill.grade());
}

void PetItem::setGift(int talentId) {
	const auto& talent = Config::Talent[talentId];
	show(fmt::format("icon/goods/{}.png", talent.icon), talent.name);
}

void PetItem::setEmpty(bool canAdd) {
	show("");
	plusSign->setVisible(canAdd);
	setSkillColor(1);
}

void PetItem::setOpenLv(int level) {
	show("");
	lock->setVisible(true);
	// The level stands below it.
	constexpr float middle = 50, above = 66;
	lock->setPosition(middle, level > 0 ? above : middle);
	if (level > 0) levelText->setText(fmt::format("Lv.{}", level));
	find("opens")->setVisible(level > 0);
	setSkillColor(1);
}

void PetItem::setPicture(const std::string& path) { show(path); }

void PetItem::setSkillColor(int color) {
	frame->setPath(fmt::format("commonUI/frame/color_{}.png", std::clamp(color, 1, 7)));
}

void PetItem::setPetStar(int count, int awakened) {
	constexpr float between = 18;
	count = std::clamp(count, 0, 7);
	// A name stands below them.
	constexpr float belowCell = -14, belowStars = -34;
	nameText->setPosition(nameText->position().x, count > 0 ? belowStars : belowCell);
	while (std::ssize(stars) < count) add(stars.emplace_back(make<Picture>()));
	for (size_t i = 0; i < stars.size(); ++i) {
		int number = static_cast<int>(i);
		stars[i]->setVisible(number < count);
		stars[i]->setPath(number < awakened ? "petAwaken/newres/pet_star2.png" : "petAwaken/newres/pet_star3.png");
		stars[i]->setScale(20 / stars[i]->size().width);
		stars[i]->setPosition(
		    size().width / 2 + (static_cast<float>(number) - static_cast<float>(count - 1) / 2) * between, -10);
	}
}

void PetItem::setPetName(const std::string& text, int color) {
	nameText->setText(text);
	nameText->setColor(paler(ColorUtils::getRgbaColor(color)));
}

void PetItem::setShowName(bool shown) {
	named = shown;
	if (!shown) return setPetName("");
	setPetName(title.empty() ? "[请选择宠物]" : title, titleColor);
}

} // namespace mirevale
