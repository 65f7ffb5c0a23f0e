/*
 * Shows the four sockets of one piece and turns taps into orders to the server. A tap goes through
 * touch, where socketAt decides the case: a stone is offered for removal, an open socket opens
 * RuneBag, and a closed one asks for its price. Each answer carries a whole new record of the
 * piece, which goes through changed and from there to setInfo. The view therefore never edits its
 * piece by itself, it only replaces it.
 */
#include "modules/unopened/RuneMosaic.h"

#include "modules/items/equip/pieceChanged.h"
#include "modules/unopened/RuneBag.h"
#include "modules/unopened/rune_lang.h"
#include "pieces/EquipFigure.h"
#include "pieces/GoodsItem.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "player/levels.h"
#include "player/ownCoins.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale::rune {

namespace {

constexpr int sockets = 4, closedSocket = 888;
/// Coins for the first socket, then the tools for the others.
constexpr int open_use[] = {10000, 10301, 10302, 10303};
/// The families of stones by the trainer's job, the most useful first.
constexpr int prop_rule[][4] = {{4001, 4004, 4002, 4003}, {4002, 4004, 4001, 4003}, {4003, 4004, 4002, 4001}};
// A stone's type is its family times this plus its level, so 400103 is level 3 of family 4001.
constexpr int levels = 100;

void ask(std::string question, std::function<void()> confirm) {
	the<Alert>().showAlert({.content = std::move(question), .rich = true, .confirm = std::move(confirm)});
}

} // namespace

RuneMosaic::RuneMosaic()
    : PopupView("rune/RuneMosaic.xml")
    , orders(rune_lang, "error") {
	for (int number = 1; number <= sockets; ++number)
		find<GoodsItem>(fmt::format("socket{}", number))->setClickFun([this, number] { touch(number); });
	onTap("takeOffBtn", [this] { takeOff(0); });
	onTap("allBtn", [this] { inlayAll(); });
}

bool RuneMosaic::openFor(const GoodsVo& piece) {
	constexpr int openLevel = 50;
	if (!hasReached(openLevel)) return false;
	open<RuneMosaic>(piece);
	return true;
}

void RuneMosaic::openSocket(int number) {
	// The answer holds the coins before the record, so they must be read in this order. The coins
	// are set even when here is false.
	orders.order({.message = MessageWriter(35005).write<"kc">(piece.key, number),
	              .done = [this](MessageReader& answer, bool here) {
		              const auto coins = answer.read<"I">();
		              const auto record = answer.read<GoodsVo>();
		              setOwnCoins(coins);
		              changed(record, here);
	              }});
}

void RuneMosaic::inlay(const std::vector<Inlay>& inlays) {
	MessageWriter message(35001);
	// The key of the piece goes first, then a stone key and a socket for each inlay, so that one
	// stone and a whole set share the same message.
	message.write<"k">(piece.key).list(inlays,
	                                   [&](const Inlay& each) { message.write<"kc">(each.stone.key, each.socket); });
	orders.order({.message = message,
	              .done = [this](MessageReader& answer, bool here) { changed(answer.read<GoodsVo>(), here); }});
}

void RuneMosaic::takeOff(int number) {
	orders.order({.message = MessageWriter(35004).write<"kc">(piece.key, number),
	              .done = [this](MessageReader& answer, bool here) { changed(answer.read<GoodsVo>(), here); }});
}

void RuneMosaic::changed(const GoodsVo& record, bool here) {
	// Passed on before the check below, so that the record is reported even when this view now
	// holds another piece.
	equip::pieceChanged(record);
	if (!here || record.key != piece.key) return;
	auto stones = [](const GoodsVo& one) {
		return std::ranges::count_if(one.rune_array, [](const auto& rune) { return rune.stone > 0; });
	};
	// Must be counted before setInfo replaces the piece. Going from one stone to three gives 2,
	// from four to none gives -4, and merely opening a socket gives 0 and stays silent.
	const auto change = stones(record) - stones(piece);
	setInfo(record);
	if (change > 0) find<EquipFigure>("item")->rejoice();
	if (change < 0) the<AudioManager>().playEffect("sounds/equip.ogg");
}

RuneMosaic::Socket RuneMosaic::socketAt(int number) const {
	constexpr int open = 2;
	auto index = static_cast<size_t>(number - 1);
	// Sockets beyond the end of the array count as closed and empty.
	if (index >= piece.rune_array.size()) return {};
	return {piece.rune_array[index].state == open, piece.rune_array[index].stone};
}

void RuneMosaic::setInfo(const GoodsVo& newPiece) {
	piece = newPiece;
	// The figure gets the address of the member, not of the argument, which may not outlive this
	// call.
	find<EquipFigure>("item")->setPiece(&piece);
	auto name = find<Label>("name");
	name->setText(piece.name);
	name->setColor(ColorUtils::qualityColor(piece.color));
	for (int number = 1; number <= sockets; ++number) {
		auto cell = find<GoodsItem>(fmt::format("socket{}", number));
		auto [isOpen, stone] = socketAt(number);
		// Stays empty without a stone, which clears the line of one that was taken out.
		std::string property;
		if (stone > 0) {
			const auto& rune = piece.rune_array[static_cast<size_t>(number - 1)];
			cell->setBaseGoodsInfo(stone);
			cell->setGoodsName(Config::Goods[stone].goods_name, Config::Goods[stone].color);
			property = fmt::format("{}+{}", GoodsUtils::GoodsPropArr[rune.type], rune.value);
		} else {
			cell->setEmpty();
			if (!isOpen) cell->setGoodsImg(closedSocket);
			cell->setGoodsName(std::string(rune_lang[isOpen ? "content5" : "content6"]));
		}
		setText(fmt::format("property{}", number), property);
	}
}

// A stone is looked for first, so a filled socket is never offered as an empty one.
void RuneMosaic::touch(int number) {
	auto [isOpen, stone] = socketAt(number);
	auto socket = ColorUtils::formatRichText(Palette::Gold, number);
	if (stone > 0)
		return ask(formatText(rune_lang["content4"], GoodsUtils::richName(stone)), [this, number] { takeOff(number); });
	if (isOpen) return void(open<RuneBag>([this, number](const GoodsVo& chosen) { inlay({{chosen, number}}); }));
	// Socket 1 takes 10000 coins, socket 2 the tool 10301, and so on.
	int use = open_use[number - 1];
	ask(number == 1 ? formatText(rune_lang["content9"], ColorUtils::formatRichText(Palette::Gold, use), socket)
	                : formatText(rune_lang["content3"], GoodsUtils::richName(use), socket),
	    [this, number] { openSocket(number); });
}

void RuneMosaic::inlayAll() {
	std::vector<int> empty;
	std::vector<int> families;
	for (int number = 1; number <= sockets; ++number) {
		auto [isOpen, stone] = socketAt(number);
		if (stone > 0)
			families.push_back(stone / levels);
		else if (isOpen)
			empty.push_back(number);
	}
	if (empty.empty()) return refuse(rune_lang["content7"]);

	const auto* role = mainRole();
	std::vector<Inlay> inlays;
	// Jobs outside 1 to 3 are clamped, and without a role the first row serves. Job 2 starts with
	// family 4002.
	for (int family : prop_rule[role ? std::clamp(role->job, 1, 3) - 1 : 0]) {
		if (inlays.size() == empty.size()) break;
		// A family already in the piece is passed over, so this adds no second stone of it.
		if (std::ranges::find(families, family) != families.end()) continue;
		// The first level of the family, such as 400101, tells under which type and subtype the
		// bag keeps its stones.
		const auto& first = Config::Goods[family * levels + 1];
		auto stones = BagUtils::getBagGoodsInfoArr(first.type, first.subtype);
		if (stones.empty()) continue;
		// The highest type wins: 400107 goes before 400103. The size before the insertion picks
		// the next empty socket, and the break above keeps it in range.
		inlays.push_back({*std::ranges::max_element(stones, {}, &GoodsVo::type_id), empty[inlays.size()]});
	}
	if (inlays.empty()) return refuse(rune_lang["content8"]);
	inlay(inlays);
}

} // namespace mirevale::rune
