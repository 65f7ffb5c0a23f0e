#include "modules/equip/EquipController.h"

#include "base/ModulesManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Message.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/equip/EquipGodEatView.h"
#include "modules/equip/EquipGodPassView.h"
#include "modules/equip/EquipStrengthView.h"
#include "modules/equip/EquipWashView.h"
#include "modules/equip/RefineView.h"
#include "modules/pet/PetController.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::equip {

namespace {

constexpr int success = 1;

void takeCoins(uint32_t coins) {
	auto* role = role::mainRole();
	if (!role || role->coins == coins) return;
	role->coins = coins;
	fire(GlobalEventType::COIN_AND_GOLD_UPDATE);
}

/// What a piece has gained in its main properties since the bag knew it.
std::vector<MessageRow> gains(const bag::GoodsVo& piece) {
	auto linesOf = [](const bag::GoodsVo& one) {
		auto found = one.prop_array.find(bag::GoodsVo::Main);
		return found == one.prop_array.end() ? std::vector<bag::GoodsVo::Property>() : found->second;
	};
	const auto* known = bag::BagController::getInstance().model.find(piece.key);
	const auto before = known ? linesOf(*known) : std::vector<bag::GoodsVo::Property>();
	std::vector<MessageRow> rows;
	for (const auto& line : linesOf(piece)) {
		auto old = std::ranges::find(before, line.id, &bag::GoodsVo::Property::id);
		if (old != before.end() && line.value > old->value)
			rows.push_back({fmt::format("{}+{}", bag::GoodsUtils::GoodsPropArr[line.id], line.value - old->value)});
	}
	return rows;
}

/// Whoever wears a piece feels what has become of it.
void strengthenPet(const bag::GoodsVo& piece) {
	if (piece.petId > 0) pet::PetController::getInstance().request50001();
}

/// What was worked on lies in the bag or with a pet, and what it took in the bag. Whoever shows a piece before they
/// have come anew must know what it is now.
void reload(const bag::GoodsVo& piece) {
	bag::BagController::getInstance().model.replace(piece);
	for (auto location : {LOCATION_SPRITE, LOCATION_BAG}) bag::BagController::getInstance().request15001(location);
	strengthenPet(piece);
}

} // namespace

template <class View>
void EquipController::announce(const char* feature) {
	the<Features>().announce(feature, [](int id) {
		if (const auto* piece = bag::BagController::getInstance().model.findByNumber(id))
			open<View>(bag::GoodsVo(*piece));
	});
}

EquipController::EquipController() {
	RegisterProtocal(16014, &EquipController::response16014);
	RegisterProtocal(16015, &EquipController::response16015);
	RegisterProtocal(16016, &EquipController::response16016);
	RegisterProtocal(16020, &EquipController::response16020);
	RegisterProtocal(16021, &EquipController::response16021);
	RegisterProtocal(16030, &EquipController::response16030);
	RegisterProtocal(16031, &EquipController::response16031);
	RegisterProtocal(16081, &EquipController::response16081);
	RegisterProtocal(16082, &EquipController::response16082);
	announce<EquipStrengthView>("equipStrength");
	announce<EquipWashView>("equipWash");
	announce<RefineView>("equipRefine");
	announce<EquipGodEatView>("equipGodEat");
	announce<EquipGodPassView>("equipGodPass");
}

void EquipController::request16014(const bag::GoodsVo& giver, const bag::GoodsVo& receiver) {
	SendFmtToGame<"kk">(16014, giver.key, receiver.key);
}

void EquipController::response16014() {
	int result = ReadFmt<"c">();
	if (result != success) return refuse(equipFire_lang.result(result));
	auto giver = the<GameNet>().message().read<bag::GoodsVo>();
	auto receiver = the<GameNet>().message().read<bag::GoodsVo>();
	fire(EQUIP_GOD_PASS, giver, receiver);
	tell(equipFire_lang.result(result));
	bag::BagController::getInstance().model.replace(giver);
	reload(receiver);
}

void EquipController::request16015(const bag::GoodsVo& piece, const std::vector<bag::GoodsVo>& fodder) {
	if (devoured.waits()) return;
	std::vector<Key> eaten;
	for (const auto& each : fodder) eaten.push_back(each.key);
	devoured.ask(std::move(eaten), meal(16015, piece, fodder));
}

MessageWriter EquipController::meal(int messageId, const bag::GoodsVo& piece, const std::vector<bag::GoodsVo>& fodder) {
	MessageWriter message(messageId);
	message.write<"k">(piece.key);
	message.list(fodder, [&](const auto& each) { message.write<"k">(each.key); });
	return message;
}

void EquipController::response16015() {
	const auto eaten = devoured.take();
	int result = ReadFmt<"c">();
	if (result != success) return refuse(equipFire_lang.result(result));
	auto piece = the<GameNet>().message().read<bag::GoodsVo>();
	if (eaten) bag::BagController::getInstance().model.remove(*eaten);
	fire(EQUIP_GOD_EAT, piece);
	tell(equipFire_lang.result(result));
	reload(piece);
}

void EquipController::response16016() {
	if (succeeded(equipFire_lang)) fire(EQUIP_GOD_EAT_VIEW, the<GameNet>().message().read<bag::GoodsVo>());
}

void EquipController::response16020() {
	auto [result, stones, coins] = ReadFmt<"cHI">();
	auto piece = the<GameNet>().message().read<bag::GoodsVo>();
	if (result != success) return refuse(equipFire_lang.result(result));
	takeCoins(coins);
	fire(EQUIP_STRENGTH, piece, stones);
	tell(equipFire_lang.result(result));
	tell(gains(piece));
	reload(piece);
}

void EquipController::request16020(const bag::GoodsVo& piece) {
	if (SendFmtToGame<"i">(16020, piece.key.id)) request16021(piece);
}

void EquipController::response16021() {
	auto [stones, coins, add] = ReadFmt<"iic">();
	fire(EQUIP_STRENGTH_NEED, {stones, coins, add});
}

bool EquipController::request16030(int id, const std::vector<Lock>& locks, Wash kind) {
	MessageWriter message(16030);
	message.write<"i">(id);
	message.list(locks, [&](const Lock& lock) { message.write<"cc">(lock.property, lock.position); });
	message.write<"c">(kind);
	return the<GameNet>().SendToGame(message);
}

void EquipController::response16030() {
	int result = ReadFmt<"c">();
	WashResults results;
	for (int count = ReadFmt<"h">(); count > 0; --count) {
		auto& lines = results[ReadFmt<"c">()];
		for (auto [group, property, value, colour, position, locked] : ReadList<"cciccc">())
			if (group == bag::GoodsVo::Wash)
				lines.push_back({{property, static_cast<double>(value), colour, position}, locked == 1});
	}
	uint32_t coins = ReadFmt<"I">();
	if (result != success) {
		fire(EQUIP_WASH_REFUSED);
		return refuse(equipFire_lang.result(result));
	}
	fire(EQUIP_WASH, results);
	if (const auto* role = role::mainRole(); role && role->coins != coins)
		tell({MessageRow{fmt::format("金币：-{}", static_cast<int64_t>(role->coins) - coins),
		                 ColorUtils::getRgbaColor(12), 26}});
	takeCoins(coins);
}

void EquipController::response16031() {
	int result = ReadFmt<"c">();
	auto piece = the<GameNet>().message().read<bag::GoodsVo>();
	if (result != success) return refuse(equipFire_lang.result(result));
	// Whoever shows the piece next must know what it holds now.
	bag::BagController::getInstance().model.replace(piece);
	fire(EQUIP_WASH_CONFIRM, piece);
	strengthenPet(piece);
}

void EquipController::request16082(int id) {
	if (SendFmtToGame<"i">(16082, id)) request16081(id);
}

void EquipController::response16081() {
	constexpr int complete = 34;
	int result = ReadFmt<"c">();
	if (result != success && result != complete) return;
	RefineNeed need;
	std::tie(need.frontLv, need.frontAddtion, need.nextLv, need.nextAddtion) = ReadFmt<"chch">();
	for (auto [type, count] : ReadList<"ii">()) need.consumeItems.emplace_back(type, count);
	fire(EQUIP_SACRED_REFINE, need);
}

void EquipController::response16082() {
	auto texts = bag_lang.list("refineResult");
	if (int result = ReadFmt<"c">(); result != success) return refuse(texts[result]);
	auto piece = the<GameNet>().message().read<bag::GoodsVo>();
	fire(EQUIP_SACRED_INFO, piece);
	tell(texts[success]);
	reload(piece);
}

} // namespace mirevale::equip
