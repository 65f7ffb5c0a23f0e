/*
 * Exchanges the furnace's and the forge's messages with the server and carries the answers into
 * the bag's model, the role and the events that views listen to. The points are stored before
 * BUILD_OFFER and FIRE_VALUE_CHANGED go out, since the forge view reads them from the model.
 * Making the offered item and changing the offer both go through offer.spend, and both answers
 * lead to a new request16010.
 */
#include "modules/equipFire/EquipFireController.h"

#include "base/ModulesManager.h"
#include "common/AudioManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Message.h"
#include "common/tellResult.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/equipFire/EquipFireView.h"
#include "modules/equipFire/EquipSpecialBuildView.h"
#include "modules/role/RoleController.h"

namespace mirevale::equipFire {

namespace {
constexpr int success = 1;
} // namespace

EquipFireController::EquipFireController() {
	RegisterProtocal(16002, &EquipFireController::response16002);
	RegisterProtocal(16010, &EquipFireController::response16010);
	RegisterProtocal(16011, &EquipFireController::response16011);
	RegisterProtocal(16012, &EquipFireController::response16012);
	RegisterProtocal(16013, &EquipFireController::response16013);
	the<Features>().announce("equipFire", [](int) { open<EquipFireView>(); });
	the<Features>().announce("equipBuild", [](int) { open<EquipSpecialBuildView>(); });
}

void EquipFireController::request16002(const std::vector<bag::GoodsVo>& pieces) {
	// One smelting at a time: the answer carries no keys, so response16002 relies on the one set
	// kept in smelted.
	if (isSmelting()) return;
	std::vector<Key> keys;
	for (const auto& piece : pieces) keys.push_back(piece.key);
	MessageWriter message(16002);
	message.list(pieces, [&](const auto& piece) { message.write<"k">(piece.key); });
	smelted.ask(std::move(keys), message);
}

void EquipFireController::response16002() {
	// Taken for a success and a refusal alike, before the result is looked at.
	const auto keys = smelted.take();
	auto [result, gained] = ReadFmt<"ci">();
	auto found = ReadList<"ihhcc">();
	std::vector<MessageRow> rows{{std::string(equipFire_lang.result(result))}};
	if (result == success) rows.push_back({fmt::format("{}{}", equipFire_lang["content1_2"], gained)});
	for (auto [type, server, platform, level, colour] : found) {
		const auto& row = Config::Goods[type];
		// Colours are looked up one higher than the piece's own: colour 4 takes entry 5.
		rows.push_back({fmt::format("{}Lv.{}{}", equipFire_lang["content1_1"], row.lv, row.goods_name),
		                ColorUtils::getRgbaColor(colour + 1)});
	}
	tell(std::move(rows));
	auto& bag = bag::BagController::getInstance();
	if (result != success) return bag.request15001(LOCATION_BAG);

	// Without kept keys nothing is removed here, and the bag asked for below brings the new
	// contents.
	if (keys) bag.model.remove(*keys);
	bag.model.fireValue += gained;
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.wav");
	fire(EQUIP_SMELTED);
	bag.request15001(LOCATION_BAG);
}

void EquipFireController::response16010() {
	BuildInfoVo told;
	int points = 0;
	std::tie(told.freeTimes, told.freshNeedJewel, told.needFireValue, points) = ReadFmt<"ciii">();
	told.goodsVo = the<GameNet>().message().read<bag::GoodsVo>();
	bag::BagController::getInstance().model.fireValue = points;
	offer.told(told);
	fire(BUILD_OFFER, told);
	fire(FIRE_VALUE_CHANGED);
}

void EquipFireController::response16011() {
	auto [result, first, second, third] = ReadFmt<"cicc">();
	// The points are others now, and after a refusal what was shown was out of date.
	request16010();
	if (result != success) return refuse(equipFire_lang.result(result));
	fire(EQUIP_FORGED, first);
	bag::BagController::getInstance().request15001(LOCATION_BAG);
}

void EquipFireController::response16012() {
	int result = ReadFmt<"c">();
	// Told whatever the result is. The answer holds no offer, so request16010 fetches the one to
	// show.
	tellResult(result, equipFire_lang.result(result));
	request16010();
}

void EquipFireController::response16013() {
	auto [result, type, prestige, points] = ReadFmt<"ciii">();
	if (result != success) return refuse(equipFire_lang.result(result));
	const auto& row = Config::Goods[type];
	// Goes out before tell(), so that a forge view on screen has already paused Message when the
	// row is told.
	fire(EQUIP_FORGED, type);
	tell({MessageRow{fmt::format("{} Lv.{} {}", equipFire_lang["content1_3"], row.lv, row.goods_name),
	                 ColorUtils::getRgbaColor(row.color + 1)}});
	// Without a main role the prestige is dropped, while the points are still stored.
	if (auto* role = role::mainRole()) role->popular = prestige;
	auto& bag = bag::BagController::getInstance();
	bag.model.fireValue = points;
	bag.request15001(LOCATION_BAG);
	fire(FIRE_VALUE_CHANGED);
}

} // namespace mirevale::equipFire
