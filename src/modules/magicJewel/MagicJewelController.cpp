#include "modules/magicJewel/MagicJewelController.h"

#include "common/Advices.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/Message.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/magicJewel/MagicJewelView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/newDay.h"
#include "modules/pet/PetController.h"
#include "modules/pet/tellGains.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/levels.h"

namespace mirevale::magicJewel {

namespace {

constexpr int openLevel = 50, success = 1;

bool isOpen() { return role::ownLevel() >= openLevel; }

std::vector<std::pair<int, int>> pairs(const auto& entries) {
	std::vector<std::pair<int, int>> list;
	for (auto [first, second] : entries) list.emplace_back(first, second);
	return list;
}

} // namespace

void MagicJewelVo::read(engine::MessageReader& message) {
	jewel_lv = message.read<"c">();
	for (auto [type, value, next] : message.list<"cii">()) properties.push_back({type, value, next});
	int rate = 0;
	std::tie(cur_exp, max_exp, need_golds, rate, freeTimes, stars) = message.read<"iiihcc">();
	stars = std::clamp(stars, 0, mostStars);
}

std::string pictureOf(int level) {
	return fmt::format("magicJewel/res/jewel_{}.png", std::clamp(level, 1, MagicJewelVo::highestLevel));
}

MagicJewelController::MagicJewelController() {
	RegisterProtocal(37000, &MagicJewelController::response37000);
	RegisterProtocal(37001, &MagicJewelController::response37001);
	RegisterProtocal(37002, &MagicJewelController::response37002);
	the<Features>().announce("magicJewel", [](int) {
		if (role::hasReached(openLevel)) open<MagicJewelView>();
	});
	constexpr int advice = 100;
	the<Advices>().offer(advice, isOpen);
	// A new day brings a free try.
	listen(HOME_OPENED, [this](bool) {
		if (record) request37000();
	});
	listen(NEW_DAY, [this] {
		if (record) request37000();
	});
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] {
		if (record && record->jewel_lv == 0 && isOpen()) request37000();
	});
}

void MagicJewelController::onReconnect() {
	ready = false;
	askedBehind = the<GameNet>().latestRequest();
	request37000();
	askedLast = the<GameNet>().latestRequest();
}

void MagicJewelController::response37000() {
	record = the<GameNet>().message().read<MagicJewelVo>();
	ready = true;
	the<Marks>().light("jewel_free", record->freeTimes > 0 && isOpen());
	fire(JEWEL_UPDATE);
}

void MagicJewelController::request37001(const bag::GoodsVo& food, int count) {
	MessageWriter message(37001);
	message.list<"ki">(std::vector{std::tuple(food.key, count)});
	spend(message);
}

void MagicJewelController::response37001() {
	auto [result, exp] = ReadFmt<"ci">();
	auto gains = pairs(ReadList<"ci">());
	pet::tellGains(gains);
	if (result != success) {
		ready = true;
		return refuse(magicJewel_lang.result(result));
	}
	tell(formatText(magicJewel_lang.list("content")[3], exp));
	reload();
}

void MagicJewelController::request37002(int times) {
	MessageWriter message(37002);
	message.write<"c">(times);
	spend(message);
}

void MagicJewelController::response37002() {
	constexpr int green = 2, blue = 3, red = 6, great = 5;
	int result = ReadFmt<"c">();
	auto texts = magicJewel_lang.list("content");
	std::vector<MessageRow> rows;
	for (auto [multiple, exp] : ReadList<"ci">()) {
		std::string text = multiple > 1 ? formatText(texts[2], multiple) : "";
		int color = multiple <= 1 ? green : multiple < great ? blue : red;
		rows.push_back({text + formatText(texts[3], exp), ColorUtils::rgbColor[color]});
	}
	auto gains = pairs(ReadList<"ci">());
	pet::tellGains(gains);
	if (result != success) {
		ready = true;
		return refuse(magicJewel_lang.result(result));
	}
	tell(std::move(rows));
	reload();
}

void MagicJewelController::spend(const MessageWriter& message) {
	askedBehind = the<GameNet>().latestRequest();
	if (the<GameNet>().SendToGame(message)) ready = false;
	askedLast = the<GameNet>().latestRequest();
}

bool MagicJewelController::isReady() {
	// The bag and the record come in any order.
	if (the<GameNet>().isWaiting(askedBehind, askedLast)) return false;
	if (!ready) reload();
	return ready;
}

void MagicJewelController::reload() {
	ready = false;
	// The treasure shows first what it has become.
	constexpr double untilRecord = 0.5;
	if (the<MagicJewelView>().isShown()) Message::getInstance().pause(untilRecord);
	askedBehind = the<GameNet>().latestRequest();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	request37000();
	askedLast = the<GameNet>().latestRequest();
	pet::PetController::getInstance().request50001();
}

} // namespace mirevale::magicJewel
