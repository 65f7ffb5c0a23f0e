#include "player/RoleController.h"

#include "config/Vip.h"
#include "core/ClientCfg.h"
#include "core/CoreEvents.h"
#include "core/CurrentPlayer.h"
#include "core/display.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "player/RoleEvents.h"
#include "player/RoleUtils.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/CustomDarkView.h"
#include "ui/Message.h"
#include "ui/Price.h"
#include "ui/UITools.h"

namespace mirevale {

RoleController::RoleController() {
	follows(record, [this](const RoleVo& now) { learn(now); });
	RegisterProtocal(13002, &RoleController::experienceCame);
	RegisterProtocal(13003, &RoleController::moneyCame);
	follows(fightFlags, [this](const FightFlags& now) {
		if (chatOpen) return;
		chatOpen = !now.closesChat();
		fire(GlobalEventType::FIGHT_SETTINGS);
	});
	RegisterProtocal(13012, &RoleController::placeChanged);
	RegisterProtocal(13013, &RoleController::paymentCame);
	the<Purse>().money = [](Money::Kind kind) -> std::optional<int64_t> {
		const auto* role = mainRole();
		if (!role) return 0;
		switch (kind) {
		case Money::Kind::Coins:
			return static_cast<int64_t>(role->coins);
		case Money::Kind::Diamonds:
			return role->golds;
		case Money::Kind::Honor:
			return role->honour;
		default:
			return std::nullopt;
		}
	};
}

void RoleController::learn(const RoleVo& now) {
	auto role = std::make_unique<RoleVo>(now);
	if (const auto* former = mainRole()) {
		role->vip_exp = former->vip_exp;
		role->guild_name = former->guild_name;
		// A trainer is as strong as its team.
		if (role->fight_num != former->fight_num) the<PetController>().pets.refresh();
	}
	the<CurrentPlayer>().uid = RoleUtils::uniqueId(role->key);
	the<ClientCfg>().server_id = std::to_string(role->key.server);
	Config::setVipLevel(role->vip_level);
	model.mainRole = std::move(role);
	if (!std::exchange(oneTimeSign, true)) enter();
	fire(GlobalEventType::FIGURE_UPDATE);
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

void RoleController::enter() {
	fire(LOADING_REACHED, 15);
	the<BagController>().items.ask();
	fightFlags.ask();
	// The loading bar waits for the bag alone.
	constexpr double later = 0.4;
	after(later, [] { fire(GlobalEventType::ROLE_ENTERED); });
}

void RoleController::experienceCame() {
	auto [experience, kind, amount] = ReadFmt<"IcI">();
	auto sources = ReadList<"cI">();
	auto [gained, level] = ReadFmt<"ch">();
	auto* role = mainRole();
	if (!role) return;
	if (gained > 0) {
		grown = true;
		role->turn_lv += level - role->level;
		role->level = level;
	}
	role->current_exp = experience;
	if (gained > 0) {
		fire(GlobalEventType::ROLE_UP_LEVEL);
		fire(ASK_ANEW);
	}
	fire(GlobalEventType::FIGURE_UPDATE);
}

void RoleController::playLevelUp() {
	if (!grown) return;
	// Nothing that is shown or told just now is covered.
	constexpr double aMoment = 0.2;
	if (the<Message>().isTelling() || the<Message>().isPaused() || the<CustomDarkView>().isShown())
		return void(after(aMoment, [this] { playLevelUp(); }));
	grown = false;
	// What else the level has changed comes with the role itself.
	record.ask();
	constexpr double shining = 1.6;
	the<Message>().pause(shining);
	the<AudioManager>().playEffect("sounds/new_level.ogg");
	auto show = make<Node>();
	show->setName("levelUp");
	show->setPosition(310, 568);
	auto light = UITools::createAnimate("levelUp", "levelUp_", 1, 10);
	light->setScale(2);
	show->add(light);
	auto level = make<Label>(fmt::format("Lv.{}", mainRole()->turn_lv), 56.f, ColorUtils::getRgbaColor(Palette::Gold));
	level->setBold(true);
	level->setOutline(4, ColorUtils::getRgbaColor(Palette::Night));
	level->setPosition(0, -110);
	level->setScale(0);
	level->run(sequence(delay(0.3), eased(Ease::SineOut, scaleTo(0.2, 1.3f)), scaleTo(0.1, 1)));
	show->add(level);
	show->run(sequence(delay(shining), removeSelf()));
	constexpr int aboveAll = 100;
	the<Display>().UI_UP_GROUP->add(show, aboveAll);
}

void RoleController::moneyCame() {
	auto [golds, coins, popular, honour] = ReadFmt<"iIii">();
	auto* role = mainRole();
	if (!role) return;
	std::tie(role->golds, role->coins, role->popular, role->honour) = std::tie(golds, coins, popular, honour);
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

void RoleController::showPlayer(const Key& player, bool isFar) {
	if (player && mainRole() && !isOwn(player)) fire(GlobalEventType::PLAYER_WANTED, player, isFar);
}

void RoleController::saveFlags(const FightFlags& flags) {
	// What is refused is simply not saved.
	fightFlags.order({.message = MessageWriter(13011).write<"s">(flags.text()), .refused = [](int) {}});
	chatOpen = !flags.closesChat();
	fire(GlobalEventType::FIGHT_SETTINGS);
}

void RoleController::placeChanged() {
	enum { Map = 1, Arena = 2 };
	auto [kind, value] = ReadFmt<"ci">();
	if (kind == Map) c_map = value;
	constexpr int ownArenaRecord = 21001;
	if (kind == Arena) the<GameNet>().SendToGame(MessageWriter(ownArenaRecord));
}

void RoleController::paymentCame() {
	auto [golds, amount, order] = ReadFmt<"iis">();
	setOwnDiamonds(golds);
	fire(GlobalEventType::PAYMENT_CREDITED, order);
	if (!mainRole()) return;
	constexpr int topUps = 29000, vip = 28000;
	for (int question : {topUps, vip}) the<GameNet>().SendToGame(MessageWriter(question));
}

void RoleController::beginHeartbeat() {
	stop(heartbeat);
	heartbeat = every(5, [] { the<GameNet>().sendHeartbeat(); });
}

} // namespace mirevale
