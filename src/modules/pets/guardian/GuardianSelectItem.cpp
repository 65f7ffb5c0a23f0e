#include "modules/pets/guardian/GuardianSelectItem.h"

#include "config/Goods.h"
#include "core/utils.h"
#include "engine/scene/Label.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/LoadingBar.h"
#include "language/formatText.h"
#include "pieces/PetItem.h"
#include "player/guardian_lang.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"

namespace mirevale::guardian {

namespace {
constexpr int mostStars = 7;
} // namespace

GuardianSelectItem::GuardianSelectItem(const Ref<Node>& list) {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("guardian/guardianSelectItem.xml"));
	UITools::initListTap(find("button"), list, [this] {
		// The row may be filled anew meanwhile.
		if (auto chosen = action) chosen();
	});
}

void GuardianSelectItem::setText(const char* label, std::string text) { find<Label>(label)->setText(std::move(text)); }

void GuardianSelectItem::show(int typeId, int frame, const std::string& name) {
	auto cell = find<PetItem>("cell");
	cell->setPet(typeId);
	cell->setSkillColor(frame);
	setText("name", name);
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(std::min(frame, 6)));
}

void GuardianSelectItem::setInfo(const GuardianVo& guardian, const std::string& button, std::function<void()> chosen) {
	show(guardian.type_id, guardian.color, guardian.name);
	find("own")->setVisible(true);
	find("chips")->setVisible(false);
	find("owned")->setVisible(false);
	setText("power", std::to_string(guardian.fight_num));
	setText("level", fmt::format("Lv.{}", guardian.level));
	setText("kami", "神炼" + formatText(guardian_lang.list("content")[1], guardian.kami_lv));
	for (int star = 1; star <= mostStars; ++star)
		find(fmt::format("star{}", star))->setOpacity(star <= guardian.star_lv ? 255 : 50);

	bool fights = guardian.on_fight != 0, protects = !fights && guardian.pos > 0;
	constexpr Color green{0, 255, 0}, red{255, 55, 55};
	setText("status", std::string(fights     ? guardian_lang.list("status")[3]
	                              : protects ? guardian_lang.list("status")[2]
	                                         : ""));
	find<Label>("status")->setColor(fights ? red : green);
	auto choice = find<Button>("button");
	choice->setTitle(fights ? "已上阵" : protects ? "已护佑" : button);
	choice->setBright(!fights && !protects);
	choice->setTouchable(!fights && !protects);
	action = std::move(chosen);
}

void GuardianSelectItem::setInfo(const ChipVo& chip, std::function<void()> pressed) {
	const auto& guardian = Config::Goods[chip.type_id];
	show(chip.type_id, guardian.color + 1, Config::Goods[chip.chip_id].goods_name);
	find("own")->setVisible(false);
	find("chips")->setVisible(true);
	find("owned")->setVisible(chip.status == ChipVo::Owned);
	bool enough = chip.num >= chip.num_need;
	setText("count", formatText(guardian_lang.list("chip")[2], chip.num, chip.num_need));
	find<LoadingBar>("bar")->setPercent(percentOf(chip.num, chip.num_need));
	setText("status", std::string(guardian_lang.list("chip")[enough ? 1 : 0]));
	constexpr int good = Palette::Green, quiet = Palette::Grey;
	find<Label>("status")->setColor(ColorUtils::getRgbaColor(enough ? good : quiet));
	auto button = find<Button>("button");
	button->setTitle(enough ? "合 成" : "去获取");
	button->setBright(true);
	button->setTouchable(true);
	action = std::move(pressed);
}

} // namespace mirevale::guardian
