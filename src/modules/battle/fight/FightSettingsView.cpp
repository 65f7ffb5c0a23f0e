#include "modules/battle/fight/FightSettingsView.h"

#include "engine/scene/Label.h"
#include "playback/fight_lang.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale::fight {

FightSettingsView::FightSettingsView()
    : PopupView("fight/fightSetting.xml") {
	struct Row {
		size_t place;
		std::string_view text;
		int color;
	};
	for (const Row& row :
	     {Row{1, fight_lang["content64"], 1}, Row{2, fight_lang["content65"], 2}, Row{3, fight_lang["content66"], 3},
	      Row{4, fight_lang["content67"], 4}, Row{6, "关闭聊天", 6}}) {
		auto item = find(fmt::format("row{}", row.place));
		auto label = item->find<Label>(54);
		label->setText(std::string(row.text));
		label->setColor(ColorUtils::getRgbaColor(row.color));
		auto box = cb_list[row.place - 1] = item->find<CheckBox>(55);
		UITools::initClick(item, [box] { box->setChecked(!box->checked()); });
	}
	onTap(46, [this] { save(); });
	shows(the<RoleController>().fightFlags, [this](const FightFlags& now) {
		// What the player has ticked meanwhile stays.
		if (std::exchange(shown, now.text()) == now.text()) return;
		for (size_t place = 0; place < cb_list.size(); ++place)
			if (cb_list[place]) cb_list[place]->setChecked(now.on[place]);
	});
}

void FightSettingsView::onEnter() {
	shown.clear();
	PopupView::onEnter();
}

void FightSettingsView::save() {
	auto& roles = the<RoleController>();
	// Without the present flags there is nothing that could have been changed.
	if (!roles.fightFlags) return refuse("设置还没有读取完，请稍等");
	FightFlags flags;
	for (size_t place = 0; place < cb_list.size(); ++place)
		flags.on[place] = cb_list[place] && cb_list[place]->checked();
	onExit();
	roles.saveFlags(flags);
}

} // namespace mirevale::fight
