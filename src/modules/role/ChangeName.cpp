/*
 * Takes a new name for the role or its guild and sends the request that fits the kind; setInfo()
 * chooses the kind and empties the field.
 */
#include "modules/role/ChangeName.h"

#include "common/tell.h"
#include "engine/ui/TextField.h"
#include "modules/role/RoleController.h"

namespace mirevale::role {

ChangeName::ChangeName()
    : PopupView("role/changeName.xml") {
	onTap("Button_1", [this] { confirm(); });
}

void ChangeName::setInfo(int newKind) {
	kind = newKind;
	setText("Text_1", kind == Guild ? "更换公会名称" : "更换角色名称");
	setText("Text_2", kind == Guild ? "请输入新的公会名称" : "请输入新的角色名称");
	find<TextField>("TextField_1")->setText("");
}

void ChangeName::confirm() {
	std::string name = find<TextField>("TextField_1")->text();
	if (name.empty()) return refuse("请输入新的名字！");
	auto& roles = RoleController::getInstance();
	// The window closes only if the request reports success, so otherwise the typed name stays.
	if (kind == Guild ? roles.request18021(name) : roles.request13014(name)) onExit();
}

} // namespace mirevale::role
