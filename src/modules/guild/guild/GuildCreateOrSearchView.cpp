#include "modules/guild/guild/GuildCreateOrSearchView.h"

#include "engine/ui/TextField.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/guild_lang.h"
#include "player/RoleController.h"
#include "ui/Alert.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

constexpr int price = 300;

bool isGoodName(const std::string& name) {
	// The blank of the Chinese keyboard is one too.
	return !name.empty() && name.find_first_of(" \t\n\r\v\f") == std::string::npos &&
	       name.find("\u3000") == std::string::npos;
}

} // namespace

GuildCreateOrSearchView::GuildCreateOrSearchView()
    : PopupView("guild/guildSelectAndCreate.xml") {
	onTap("okBtn", [this] { confirm(); });
	keep(the<GuildController>().membership.watch([this] { return isShown(); },
	                                             [this](const Membership& now) {
		                                             if (now.guild) onExit();
	                                             }));
}

void GuildCreateOrSearchView::setInfo(Mode newMode) {
	mode = newMode;
	const bool creates = mode == Create;
	setText("title", std::string(guild_lang[creates ? "content2_1" : "content1_1"]));
	setText("price", std::string(guild_lang["content3_3"]));
	find("price")->setVisible(creates);
	find<Button>("okBtn")->setTitle(std::string(guild_lang[creates ? "content2_2" : "content1_2"]));
	auto field = find<TextField>("field");
	field->setText("");
	field->setPlaceholder(creates ? "请输入公会名" : "请输入公会名或公会ID");
}

void GuildCreateOrSearchView::confirm() {
	const std::string name = find<TextField>("field")->text();
	if (mode == Search) {
		the<GuildController>().search(name);
		return onExit();
	}
	const auto* role = mainRole();
	if (!role || role->golds < price) return refuse(guild_lang["content3"]);
	if (!isGoodName(name)) return refuse(guild_lang["content3_1"]);
	the<Alert>().showAlert(
	    {.content = std::string(guild_lang["content3_2"]), .confirm = [name] { the<GuildController>().found(name); }});
}

} // namespace mirevale::guild
