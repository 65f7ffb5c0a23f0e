#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/ScrollView.h"
#include "launch/GameContrl.h"
#include "modules/start/login/LoginController.h"
#include "modules/start/login/RoleEntry.h"
#include "player/RoleUtils.h"
#include "ui/ScreenView.h"
#include "ui/UITools.h"

#include <vector>

namespace mirevale::login {

/// The roles of an account that has several; a tap enters the game with one.
class SelectRole : public ScreenView {
public:
	SelectRole()
	    : ScreenView("login/selectRole.xml", {.bar = ScreenFrame::None}) {
		list = root->find<ScrollView>("roles");
		onTap("backBtn", [] { the<GameContrl>().logout(); });
	}

	/// Shows these roles, in their order, in place of the former ones.
	void setInfo(const std::vector<RoleEntry>& roles) {
		constexpr float rowHeight = 160;
		list->removeChildren();
		float y = std::max(list->size().height, rowHeight * static_cast<float>(roles.size()));
		list->setInnerSize({list->size().width, y});
		list->scrollToStart();
		for (const auto& role : roles) {
			auto row = loadLayout("login/selectRoleItem.xml");
			row->setPosition(7, y);
			row->find<Picture>("head")->setPath(RoleUtils::headOf(role.job));
			row->find<Label>("name")->setText(role.name);
			row->find<Label>("level")->setText(fmt::format("Lv.{}", role.level));
			UITools::initListTap(row->find("role"), list, [id = role.id] { the<LoginController>().enterGame(id); });
			list->add(row);
			y -= rowHeight;
		}
	}

private:
	Ref<ScrollView> list;
};

} // namespace mirevale::login
