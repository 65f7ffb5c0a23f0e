/*
 * Edits the fight settings in check boxes. onEnter sets the boxes from the flags in the role
 * model, and save gathers them into one list and sends it. The row with place n stands for flag n
 * - 1 in both directions.
 */
#include "modules/fight/FightSettingsView.h"

#include "common/ColorUtils.h"
#include "engine/scene/Label.h"
#include "language/Texts.h"
#include "modules/role/RoleController.h"

namespace mirevale::fight {

FightSettingsView::FightSettingsView()
    : PopupView("fight/fightSetting.xml") {
	struct Row {
		size_t place;
		std::string_view text;
		int color;
	};
	// Place 5 has no row, so cb_list[4] stays empty and the loops below have to test each box.
	for (const Row& row :
	     {Row{1, fight_lang["content64"], 1}, Row{2, fight_lang["content65"], 2}, Row{3, fight_lang["content66"], 3},
	      Row{4, fight_lang["content67"], 4}, Row{6, "关闭聊天", 6}}) {
		auto item = find(fmt::format("row{}", row.place));
		auto label = item->find<Label>(54);
		label->setText(std::string(row.text));
		label->setColor(ColorUtils::getRgbaColor(row.color));
		auto box = cb_list[row.place - 1] = item->find<CheckBox>(55);
		UITools::initButtonEvent3(item, [box] { box->setChecked(!box->checked()); });
	}
	onTap(46, [this] { save(); });
}

void FightSettingsView::onEnter() {
	PopupView::onEnter();
	const auto& flags = role::RoleController::getInstance().model.fightSettings;
	// Places beyond the flags and values other than 1 are shown unchecked.
	for (size_t place = 0; place < cb_list.size(); ++place)
		if (cb_list[place]) cb_list[place]->setChecked(place < flags.size() && flags[place] == 1);
}

void FightSettingsView::save() {
	auto& roles = role::RoleController::getInstance();
	onExit();
	// Without the present flags there is nothing that could have been changed.
	if (roles.model.fightSettings.empty()) return roles.request13010();
	std::vector<int> flags;
	// An empty place still adds a 0 to keep the order: with rows 1 and 6 checked the list begins
	// 1, 0, 0, 0, 0, 1.
	for (const auto& box : cb_list) flags.push_back(box && box->checked());
	roles.request13011(std::move(flags));
}

} // namespace mirevale::fight
