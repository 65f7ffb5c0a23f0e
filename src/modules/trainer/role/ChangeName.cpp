#include "modules/trainer/role/ChangeName.h"

#include "engine/ui/TextField.h"
#include "modules/guild/guild/GuildController.h"
#include "player/RoleController.h"
#include "ui/tell.h"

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
	kind == Guild ? renameGuild(name) : renameRole(name);
}

void ChangeName::renameRole(const std::string& name) {
	the<RoleController>().record.order({.message = MessageWriter(13014).write<"s">(name), .done = [this] {
		                                    onExit();
		                                    tell(role_lang.list("renamed")[1]);
	                                    }});
}

void ChangeName::renameGuild(const std::string& name) {
	// The guild's new name comes with the guild.
	the<guild::GuildController>().membership.order({.message = MessageWriter(18021).write<"s">(name), .done = [this] {
		                                                onExit();
		                                                tell(guild::guild_lang.result(1));
	                                                }});
}

} // namespace mirevale::role
