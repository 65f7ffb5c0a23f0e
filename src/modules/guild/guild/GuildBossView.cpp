#include "modules/guild/guild/GuildBossView.h"

#include "core/utils.h"
#include "modules/guild/guild/BeastController.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/guild_lang.h"
#include "pieces/GuardianFigure.h"
#include "player/RoleController.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/countDown.h"
#include "ui/flyInto.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::guild {

namespace {

constexpr std::string_view qualities[] = {"白", "绿", "蓝", "紫", "橙"};

std::string_view bossWord(int number) { return guild_lang.list("bossContent")[number]; }

} // namespace

GuildBossView::GuildBossView()
    : ScreenView("guild/beast.xml", {.tab = 1}) {
	onTap("blessBtn", [this] { bless(); });
	// The beast that comes needs no words.
	onTap("callBtn", [] { the<BeastController>().beast.order({.message = MessageWriter(18031)}); });
	onTap("helpUsBtn", [] { the<BeastController>().meet(); });
	shows(the<BeastController>().beast, [this](const GuildBossVo& now) { show(now); });
}

void GuildBossView::bless() {
	the<BeastController>().beast.order(
	    {.message = MessageWriter(18032), .done = [this](MessageReader& answer, bool here) {
		     const auto coins = answer.read<"I">();
		     if (const auto* role = mainRole()) tell(formatText(guild_lang["content5"], int64_t{coins} - role->coins));
		     setOwnCoins(coins);
		     if (here) thank();
	     }});
}

void GuildBossView::thank() {
	auto figure = find<GuardianFigure>("figure");
	auto around = figure->parent();
	flyInto(*around, "commonUI/res/coin.png", figure->position(), find("reward")->parent()->position());
	auto sparks = sparkBurst();
	sparks->setPosition(figure->position());
	around->add(sparks);
	figure->rejoice();
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void GuildBossView::celebrate() {
	auto figure = find<GuardianFigure>("figure");
	lightBurst(*figure->parent(), figure->position(), 3);
	figure->rejoice();
	tell(fmt::format("公会神兽长成了{}！", find<Label>("name")->text()));
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

void GuildBossView::onEnter() {
	quality = -1;
	ScreenView::onEnter();
	// While it is there its strength fades, and others may bless it.
	constexpr double pause = 30;
	root->every(pause, [] {
		auto& beast = the<BeastController>().beast;
		if (beast && beast->open > 0) beast.ask();
	});
}

void GuildBossView::onExit() {
	ScreenView::onExit();
	root->stopActions();
}

void GuildBossView::show(const GuildBossVo& beast) {
	const int shown = std::clamp(beast.color, 0, int(std::size(qualities)) - 1);
	const Color color = ColorUtils::getRgbaColor(shown + 1);
	auto name = find<Label>("name");
	name->setText(fmt::format("{}{}", qualities[shown], bossWord(7)));
	name->setColor(color);
	auto growth = find<Label>("growth");
	growth->setText(std::string(bossWord(2)));
	growth->setColor(color);
	const bool full = beast.maxExp <= 0;
	runTo(*find<LoadingBar>("expBar"), full ? 100 : std::floor(percentOf(beast.exp, beast.maxExp)));
	setText("exp", full ? "已满" : fmt::format("{}/{}", beast.exp, beast.maxExp));
	setText("reward", formatText(bossWord(3), beast.coins));

	// Each quality has a form of its own.
	constexpr int first = 910'001, forms = 4;
	find<GuardianFigure>("figure")->setGuardian(first + std::min(shown, forms - 1));

	auto count = [&](const char* label, double seconds, const char* ready, std::string_view text) {
		auto shown = find<Label>(label);
		stopCountDown(*shown);
		if (seconds <= 0) return shown->setText(std::string(guild_lang[ready]));
		countDown(*shown, seconds,
		          {.format = [text = std::string(text)](double left) { return formatText(text, formatDownTime(left)); },
		           .ended = std::string(guild_lang[ready])});
	};
	count("blessTime", beast.blessTime, "bossContent2", bossWord(5));
	count("callTime", beast.bossTime, "bossContent1", bossWord(6));

	const bool there = beast.open > 0, wasThere = find("there")->visible();
	find("there")->setVisible(there);
	find<LoadingBar>("blood")->setPercent(percentOf(beast.blood, beast.maxBlood));
	find<Button>("helpUsBtn")->setTitle(std::string(guild_lang.list("bossFight")[beast.join > 0 ? 2 : 1]));
	const int former = std::exchange(quality, beast.color);
	if (former < 0) return;
	if (there && !wasThere) find<GuardianFigure>("figure")->rejoice();
	if (former < beast.color) celebrate();
}

} // namespace mirevale::guild
