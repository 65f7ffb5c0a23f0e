#include "pieces/GoodsUseView.h"

#include "config/Equipment.h"
#include "pieces/ActivityUtils.h"
#include "pieces/shop_lang.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/RichLabel.h"
#include "ui/Stepper.h"
#include "ui/countDown.h"
#include "ui/stackParts.h"
#include "ui/tell.h"

namespace mirevale {

namespace {

constexpr int ten = 10, mostAtOnce = 999;

/// Bags and boxes of stones.
bool holdsStones(int type) { return (type >= 391004 && type <= 391006) || (type >= 391031 && type <= 391045); }

/// Items that do nothing by themselves but open something.
constexpr std::pair<int, void (*)()> openers[] = {{61003, [] { the<Features>().open("summoning"); }},
                                                  {21001, [] { the<Features>().open("rename", 1); }},
                                                  {21002, [] { the<Features>().open("rename", 2); }},
                                                  {920'000, [] { the<Features>().open("guardianExchange"); }}};

/// An item's number with the role's own server, by which this dialog names what is sold or thrown away.
Key roleKeyOf(const GoodsVo& item) {
	const auto* role = mainRole();
	return role ? Key{item.key.id, role->key.server, role->key.platform} : item.key;
}

enum Act { Close, UseOne, UseTen, Sell, UseTimed, Throw, Upgrade, Buy };

struct Choice {
	const char* title;
	Act act;
};

std::string inWords(std::string_view text) { return ColorUtils::formatRichText(Palette::Mist, text); }

} // namespace

std::string descriptionOf(const Config::GoodsRow& row) {
	if (row.desc.empty()) {
		const std::string contents = ActivityUtils::getGiftInfoStr(row.goods_type);
		return contents.empty() ? inWords("打开才知道。") : contents;
	}
	std::string text = row.desc;
	for (size_t at; (at = text.find("[n]")) != text.npos;) text.replace(at, 3, "\n");
	return inWords(text);
}

enum class GoodsUseView::Mode {
	Chest,
	Stones,
	PetGoods,
	Badge,
	TimedGift,
	Sellable,
	Gift,
	Compose,
	Upgrade,
	Use,
	Look,
	Devour,
	Shop
};

/// What the dialog shows in a mode: its buttons, at most one part of its own, and which items of the bag it is for (the
/// first row that fits counts; without a test it is chosen by the caller).
struct GoodsUseView::Look {
	Mode mode;
	std::vector<Choice> choices;
	const char* part = nullptr;
	bool (*fits)(const GoodsVo& item, const Config::GoodsRow& row) = nullptr;
};

const GoodsUseView::Look GoodsUseView::looks[] = {
    {Mode::Chest,
     {{"打开一个", UseOne}, {"打开十个", UseTen}},
     "keys",
     [](auto& item, auto&) { return GoodsUtils::keyOf(item.type_id) != 0; }},
    {Mode::Stones,
     {{"使用一个", UseOne}, {"使用十个", UseTen}},
     nullptr,
     [](auto& item, auto&) { return holdsStones(item.type_id); }},
    {Mode::PetGoods,
     {{"使用一个", UseOne}, {"使用十个", UseTen}},
     nullptr,
     [](auto& item, auto&) { return item.type_id >= 391015 && item.type_id <= 391021 && item.num >= ten; }},
    {Mode::Badge, {{"使 用", UseOne}}, nullptr, [](auto&, auto& row) { return row.type == 2 && row.subtype == 16; }},
    {Mode::TimedGift,
     {{"丢 弃", Throw}, {"使 用", UseTimed}},
     "limit",
     [](auto&, auto& row) { return row.type == 5 && row.subtype == 2; }},
    {Mode::Sellable,
     {{"卖 出", Sell}, {"使 用", UseOne}},
     nullptr,
     [](auto& item, auto&) { return item.type_id == 10004 || item.type_id == 21003; }},
    {Mode::Gift,
     {{"打开一个", UseOne}, {"打开十个", UseTen}},
     nullptr,
     [](auto&, auto& row) { return row.type == 5 && row.useType == 1; }},
    {Mode::Compose, {{"合 成", UseTen}}, nullptr, [](auto&, auto& row) { return row.useType == 2; }},
    {Mode::Upgrade, {{"升 级", Act::Upgrade}}, nullptr, [](auto&, auto& row) { return row.useType == 3; }},
    {Mode::Use, {{"使 用", UseOne}}, nullptr, [](auto&, auto& row) { return row.useType == 1; }},
    {Mode::Look, {{"关 闭", Close}}, nullptr, [](auto&, auto&) { return true; }},
    {Mode::Devour, {{"吞噬一个", UseOne}, {"吞噬十个", UseTen}}},
    {Mode::Shop, {{"购买", Buy}}, "buying"},
};

GoodsUseView::GoodsUseView()
    : PopupView("bag/goodsUseView.xml")
    , gift(
          24012, [this](MessageWriter& question) { question.write<"k">(asked.key); }, bag_lang) {
	auto stepper = find<Stepper>("count");
	stepper->onChange([this](int) { showPrice(); });
	auto tooMuch = [this] {
		bool poor = affordable() < std::min(offer.limit, mostAtOnce);
		refuse(poor ? offer.price.lackText() : shop_lang["content6"]);
	};
	stepper->onTooMuch(tooMuch);
	auto change = [this, tooMuch](int by) {
		auto count = find<Stepper>("count");
		const int before = count->value();
		count->setValue(before + by);
		if (count->value() == before && by > 0) tooMuch();
		showPrice();
	};
	onTap("lessBtn", [change] { change(-ten); });
	onTap("moreBtn", [change] { change(ten); });
	auto isOpen = [this] { return isShown() && mode == Mode::TimedGift; };
	// Who has gone elsewhere or opened something else isn't called back.
	auto waits = [this] {
		const auto& open = the<ModulesManager>();
		return awaitedAt == open.visit() && awaitedOver == open.popupOnTop();
	};
	keep(gift.watch([isOpen, waits] { return isOpen() || waits(); },
	                [this, isOpen](const TimedGift&) { isOpen() ? showLimit() : show(Mode::TimedGift, asked); }));
}

void GoodsUseView::updateReadOnlyView(const BaseGoods& goods) { show(Mode::Look, goods, descriptionOf(goods)); }

void GoodsUseView::updateView(const GoodsVo& newItem) {
	const auto& row = newItem.row();
	auto found = std::ranges::find_if(looks, [&](const Look& look) { return look.fits && look.fits(newItem, row); });
	devour = nullptr;
	found->mode == Mode::TimedGift ? askAbout(newItem) : show(found->mode, newItem);
}

void GoodsUseView::askAbout(const GoodsVo& newItem) {
	if (!the<BagController>().holds(newItem)) return;
	asked = newItem;
	awaitedAt = the<ModulesManager>().visit();
	awaitedOver = the<ModulesManager>().popupOnTop();
	gift.ask();
}

void GoodsUseView::updateView(const GoodsVo& newItem, std::function<void(int)> newDevour) {
	devour = std::move(newDevour);
	show(Mode::Devour, newItem);
}

void GoodsUseView::updateView(GoodsOffer newOffer) {
	offer = std::move(newOffer);
	show(Mode::Shop, offer.goods, descriptionOf(offer.goods));
}

void GoodsUseView::updateGodView(const BaseGoods& piece) {
	std::string text = GoodsUtils::getBaseGoodsMainPropStr(piece.goods_type);
	for (const auto& god : Config::GodGoods[piece.lv].pieces) {
		if (god.type_id != piece.goods_type || god.god_type < 2) continue;
		for (const auto& property : god.properties)
			text += formatText("\n%s +%s%%", GoodsUtils::GoodsPropArrKey(property.key), property.value / 10.0);
	}
	show(Mode::Look, piece, inWords(text));
	setText("nameLbl", fmt::format("Lv.{}{}", piece.lv, piece.goods_name));
}

void GoodsUseView::show(Mode newMode, const GoodsVo& newItem) {
	item = newItem;
	show(newMode, {item.type_id, item.num}, descriptionOf(item.row()));
	// What one owns tells its count also when there is but one.
	find("cell")->find<Label>("Text_num")->setText(fmt::format("x{}", item.num));
}

void GoodsUseView::show(Mode newMode, const BaseGoods& goods, const std::string& description) {
	mode = newMode;
	awaitedAt = -1;
	auto cell = find<GoodsItem>("cell");
	cell->setBaseGoodsInfo(goods);
	auto name = find<Label>("nameLbl");
	auto text = find<RichLabel>("decLbl");
	name->setText(goods.goods_name);
	name->setColor(ColorUtils::qualityColor(goods.color));
	text->setLabelString(description);

	// The texts hang from the upper edge; the cell stands beside them.
	auto head = find("goodsPanel");
	float before = head->size().height;
	float height = std::max(120.f, text->textSize().height + 60);
	head->setSize({head->size().width, height});
	for (const auto& child : head->children()) child->setPosition(child->position() + Vec2{0, height - before});

	const auto& look = *std::ranges::find(looks, mode, &Look::mode);
	std::vector<Ref<Node>> parts{head};
	for (const char* part : {"keys", "buying", "limit"}) {
		auto node = find(part);
		node->setVisible(look.part && part == std::string_view(look.part));
		parts.push_back(node);
	}
	if (mode == Mode::Chest) showKeys();
	if (mode == Mode::Shop) {
		auto stepper = find<Stepper>("count");
		stepper->setMost(std::clamp(affordable(), 1, std::max(1, offer.limit)));
		stepper->setValue(1);
		showPrice();
	}
	if (mode == Mode::TimedGift) showLimit();

	auto buttons = find("buttons");
	size_t count = look.choices.size();
	for (size_t i = 0; i < buttons->children().size(); ++i) {
		auto button = std::static_pointer_cast<Button>(buttons->children()[i]);
		// One choice takes the strong button, of two the right one does.
		bool used = count == 1 ? i == 1 : true;
		button->setVisible(used);
		if (!used) continue;
		const auto& choice = look.choices[count == 1 ? 0 : i];
		button->setTitle(choice.act == Buy ? offer.title : choice.title);
		button->setPosition(buttons->size().width / 2 + (count == 1 ? 0
		                                                 : i == 0   ? -100.f
		                                                            : 100.f),
		                    button->position().y);
		UITools::initButton(button, [this, act = choice.act] { press(act); });
	}
	parts.push_back(buttons);
	stackParts(*find("panel"), parts);
	the<ModulesManager>().open(*this);
}

void GoodsUseView::showKeys() {
	int key = GoodsUtils::keyOf(item.type_id);
	const int64_t have = BagUtils::getBagGoodsNumByTypeId(key);
	for (auto [name, need] : {std::pair("key1", 1), std::pair("key10", ten)}) {
		constexpr int green = 1, red = 5;
		auto cell = find<GoodsItem>(name);
		cell->setBaseGoodsInfo({key, 1});
		cell->setGoodsName(fmt::format("{}/{}", need, have), have >= need ? green : red);
	}
}

int GoodsUseView::affordable() const { return static_cast<int>(offer.price.affordable(mostAtOnce)); }

void GoodsUseView::showPrice() {
	const int count = find<Stepper>("count")->value();
	offer.price.show(*find<Money>("price"), count);
	find<Button>("lessBtn")->setBright(count > 1);
	find<Button>("moreBtn")->setBright(count < std::clamp(affordable(), 1, std::max(1, offer.limit)));
}

void GoodsUseView::showLimit() {
	setText("txt_condition", gift->charge_need == 0
	                             ? formatText(bag_lang.list("timelimit")[2], gift->perCost)
	                             : formatText(bag_lang.list("timelimit")[1], gift->charge, gift->charge_need));
	auto time = find<Label>("txt_time");
	stopCountDown(*time);
	if (gift->countdown < 0)
		time->setText("永久");
	else
		countDown(*time, gift->countdown, {.format = formatDownTime3, .ended = "已过期"});
}

void GoodsUseView::press(int act) {
	if (act == Buy && !buy()) return;
	onExit();
	auto& bag = the<BagController>();
	switch (act) {
	case UseOne:
		return use(1);
	case UseTen:
		return use(std::min(item.num, ten));
	case Sell:
		// These cards are worth real money.
		return the<Alert>().showAlert(
		    {.content = fmt::format("确认卖出{}吗？\n可以换来{}金币", item.name, item.row().sell_price),
		     .confirm = [&bag, card = item] { bag.sell(card, roleKeyOf(card)); }});
	case UseTimed:
		return useTimedGift();
	case Throw:
		return throwAway();
	case Act::Upgrade:
		return the<Features>().open("equipStoneUp", item.key.id);
	}
}

void GoodsUseView::use(int count) {
	auto& bag = the<BagController>();
	if (devour) {
		if (bag.holds(item)) devour(count);
		return;
	}
	for (auto [type, opens] : openers)
		if (type == item.type_id) return opens();
	bag.use(item, count);
}

void GoodsUseView::useTimedGift() {
	auto usage = BagController::usageOf(item);
	Known<TimedGift>::Order order{
	    .message = std::move(usage.message),
	    .price = &TimedGift::price,
	    .stands = [item = item](const TimedGift&) { return the<BagController>().holds(item); },
	    .done = std::move(usage.done)};
	if (gift->price() > 0)
		order.question = [](const TimedGift& now) {
			return AlertRequest{.content = formatText(bag_lang.list("timelimit")[3], now.price())};
		};
	gift.order(std::move(order));
}

void GoodsUseView::throwAway() {
	the<Alert>().showAlert(
	    {.content = formatText(bag_lang.list("timelimit")[4], item.row().goods_name), .confirm = [gift = item] {
		     auto& bag = the<BagController>();
		     if (!bag.holds(gift)) return;
		     bag.items.order({.message = MessageWriter(24013).write<"k">(roleKeyOf(gift))});
	     }});
}

bool GoodsUseView::buy() {
	int count = find<Stepper>("count")->value();
	if (offer.limit < 1 || affordable() < count) {
		refuse(offer.limit < 1 ? std::string(shop_lang["content6"]) : offer.price.lackText());
		return false;
	}
	if (offer.buy) offer.buy(count);
	return true;
}

} // namespace mirevale
