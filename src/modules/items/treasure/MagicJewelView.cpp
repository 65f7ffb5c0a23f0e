#include "modules/items/treasure/MagicJewelView.h"

#include "core/utils.h"
#include "engine/scene/Particles.h"
#include "engine/ui/LoadingBar.h"
#include "modules/items/treasure/MagicJewelController.h"
#include "modules/items/treasure/treasure_lang.h"
#include "pieces/EquipFireUtils.h"
#include "pieces/GoodsItem.h"
#include "pieces/GoodsUseView.h"
#include "pieces/tellGains.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/PetUtils.h"
#include "player/workOn.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/Message.h"
#include "ui/Money.h"
#include "ui/RichLabel.h"
#include "ui/runTo.h"
#include "ui/tell.h"

namespace mirevale::treasure {

namespace {

constexpr int GOODS_TYPE_ID = 64001, ten = 10;
constexpr auto onceTitle = "培养一次", freeTitle = "每日首次免费";

auto text(int number) { return treasure_lang.list("content")[number]; }

/// Whether somebody would be sorry for a piece.
bool isPrecious(const GoodsVo& item) {
	constexpr int orange = 4;
	return item.isEquip() && (item.color >= orange || workOn(item).isDear());
}

Ref<Particles> stars(Vec2 place) {
	auto effect = make<Particles>(ParticleStyle{.picture = "pet/res/start.png",
	                                            .rate = 130,
	                                            .duration = 0.25f,
	                                            .life = {0.8f, 0.3f},
	                                            .area = {50, 40},
	                                            .angle = {90, 80},
	                                            .speed = {320, 140},
	                                            .gravity = {0, -420},
	                                            .startSize = {34, 14},
	                                            .endSize = {14, 6},
	                                            .spin = {0, 260}});
	effect->setPosition(place);
	return effect;
}

} // namespace

MagicJewelView::MagicJewelView()
    : ScreenView("treasure/magicJewelView.xml", {.tab = 3})
    , record(the<MagicJewelController>().jewel)
    , foods(find<ScrollView>("foods"), "treasure/magicJewelItem.xml") {
	onTap("onceBtn", [this] { cultivate(1); });
	onTap("tenBtn", [this] { cultivate(ten); });
	onTap("eatBtn", [this] { turnOver(true); });
	onTap("growBtn", [this] { turnOver(false); });
	UITools::initClick(find("jewel"), [this] { hop(); });
	find<RichLabel>("about")->setLabelString(treasure_lang["content2"]);

	find("rays")->run(forever(rotateBy(40, 360)));
	find("light")->run(
	    forever(sequence(eased(Ease::SineInOut, fadeTo(1.6, 150)), eased(Ease::SineInOut, fadeTo(1.6, 255)))));
	auto jewel = find("jewel");
	Vec2 home = jewel->position();
	jewel->run(forever(
	    sequence(eased(Ease::SineInOut, moveTo(1.5, home + Vec2{0, 12})), eased(Ease::SineInOut, moveTo(1.5, home)))));
	find("motes")->add(make<Particles>(ParticleStyle{.rate = 8,
	                                                 .life = {3, 0.8f},
	                                                 .area = {170, 20},
	                                                 .angle = {90, 8},
	                                                 .speed = {80, 30},
	                                                 .startSize = {22, 10},
	                                                 .endSize = {5, 4},
	                                                 .startColor = {255, 225, 130, 230},
	                                                 .endColor = {255, 190, 80, 0},
	                                                 .additive = true}));

	shows(record, [this](const MagicJewelVo& now) { update(now); });
	shows(the<BagController>().items, [this](const BagModel&) {
		showPrices();
		showFoods();
	});
}

void MagicJewelView::onEnter() {
	turnOver(false);
	shown.reset();
	if (!record) showJewel({});
	ScreenView::onEnter();
}

void MagicJewelView::update(const MagicJewelVo& now) {
	const auto before = std::exchange(shown, now);
	showJewel(now);
	showPrices();
	if (before) celebrate(*before, now);
}

void MagicJewelView::showJewel(const MagicJewelVo& jewel) {
	bool highest = jewel.jewel_lv >= MagicJewelVo::highestLevel;
	find<Picture>("jewel")->setPath(pictureOf(jewel.jewel_lv));
	find<Picture>("nextJewel")->setPath(pictureOf(jewel.jewel_lv + 1));
	find("next")->setVisible(!highest);
	find("full")->setVisible(highest);
	for (int i = 1; i <= MagicJewelVo::mostStars; ++i) {
		bool lit = i <= jewel.stars;
		auto star = find<Picture>(fmt::format("star{}", i));
		star->setGrey(!lit);
		star->setOpacity(lit ? 255 : 110);
	}
	setText("level", formatText(text(1), jewel.jewel_lv));
	setText("expText", jewel.complete() ? "max" : fmt::format("{}/{}", jewel.cur_exp, jewel.max_exp));
	find<LoadingBar>("exp")->setPercent(jewel.complete() ? 100 : std::floor(percentOf(jewel.cur_exp, jewel.max_exp)));
	constexpr size_t lines = 6;
	for (size_t i = 0; i < lines; ++i) {
		std::string line;
		if (i < jewel.properties.size()) {
			const auto& property = jewel.properties[i];
			const auto& names = PetUtils::PetPropArr;
			bool known = property.type >= 1 && property.type <= std::ssize(names);
			line =
			    ColorUtils::formatRichText(
			        Palette::White, fmt::format("{} ", known ? names[static_cast<size_t>(property.type - 1)] : "--")) +
			    ColorUtils::formatRichText(Palette::Green, property.value);
			if (property.next > 0)
				line += ColorUtils::formatRichText(Palette::Gold, fmt::format(" (+{})", property.next));
		}
		find<RichLabel>(fmt::format("prop{}", i + 1))->setLabelString(line);
	}
}

MagicJewelView::Price MagicJewelView::priceOf(int times) const {
	// Nothing is spent any more on a complete one.
	if (!record || record->complete()) return {};
	if (times == 1 && record->freeTimes > 0) return {.free = true};
	int stones = static_cast<int>(std::min<int64_t>(times, BagUtils::getBagGoodsNumByTypeId(GOODS_TYPE_ID)));
	return {.stones = stones, .golds = int64_t{record->need_golds} * (times - stones)};
}

void MagicJewelView::showPrices() {
	setText("stones", formatText(text(4), BagUtils::getBagGoodsNumByTypeId(GOODS_TYPE_ID)));
	auto once = find<Button>("onceBtn");
	bool free = priceOf(1).free;
	once->setTitle(free ? freeTitle : onceTitle);
	setMark(*once, free, {.scale = 0.8f, .place = Vec2{once->size().width - 2, once->size().height}});
	for (auto [name, times] : {std::pair("oncePrice", 1), std::pair("tenPrice", ten)}) {
		auto place = find(name);
		place->removeChildren();
		Price price = priceOf(times);
		std::vector<Ref<Money>> parts;
		auto add = [&](const mirevale::Price& part) {
			parts.push_back(make<Money>());
			parts.back()->setPlain(true);
			part.show(*parts.back());
		};
		if (price.stones > 0) add(mirevale::Price::ofItems(GOODS_TYPE_ID, price.stones));
		if (price.golds > 0) add(price.golds);
		constexpr float gap = 12;
		float width = -gap;
		for (const auto& part : parts) width += part->size().width + gap;
		float x = (place->size().width - width) / 2;
		for (const auto& part : parts) {
			part->setPosition(x + part->size().width / 2, place->size().height / 2);
			x += part->size().width + gap;
			place->add(part);
		}
	}
}

void MagicJewelView::cultivate(int times) {
	if (!record) return record.ask();
	const auto message = MessageWriter(37002).write<"c">(times);
	const auto answered = [this](MessageReader& answer, bool here) { cultivated(answer, here); };
	const Price price = priceOf(times);
	if (price.free) {
		record.order({.message = message,
		              .stands = [](const MagicJewelVo& now) { return now.freeTimes > 0; },
		              .answered = answered});
		return;
	}
	// The stones in the bag are part of the price.
	Known<BagModel>::Order order{
	    .message = message,
	    .price = [this, times](const BagModel&) { return mirevale::Price(priceOf(times).golds); },
	    .answered = answered};
	if (price.golds > 0)
		order.question = [this, times](const BagModel&) {
			const Price now = priceOf(times);
			return AlertRequest{.content = now.stones > 0 ? formatText(text(7), now.golds, now.stones, times)
			                                              : formatText(text(6), now.golds, times),
			                    .tickKey = fmt::format("magic_jewel_{}", times)};
		};
	// What becomes of the treasure comes with the answer, unless the order has to wait.
	if (the<BagController>().items.order(std::move(order))) record.ask();
}

void MagicJewelView::cultivated(MessageReader& answer, bool here) {
	bite = {};
	constexpr int great = 5;
	const int result = answer.read<"c">();
	std::vector<MessageRow> rows;
	for (auto [multiple, exp] : answer.list<"ci">()) {
		std::string told = multiple > 1 ? formatText(text(2), multiple) : "";
		int color = multiple <= 1 ? Palette::Green : multiple < great ? Palette::Blue : Palette::Red;
		rows.push_back({told + formatText(text(3), exp), ColorUtils::getRgbaColor(color)});
	}
	hasGrown(result, answer, std::move(rows), here);
}

void MagicJewelView::devour(const GoodsVo& food, int count, Vec2 place) {
	the<BagController>().items.order(
	    {.message = MessageWriter(37001).list<"ki">(std::vector{std::tuple(food.key, count)}),
	     // What was eaten just now may still lie there.
	     .stands =
	         [key = food.key, count](const BagModel& now) {
		         const auto* left = now.find(key);
		         return left && left->num >= count;
	         },
	     .answered =
	         [this, place, icon = food.icon_id](MessageReader& answer, bool here) {
		         bite = {fmt::format("icon/goods/{}.png", icon), place};
		         const auto [result, exp] = answer.read<"ci">();
		         hasGrown(result, answer, {{formatText(text(3), exp)}}, here);
	         }});
}

void MagicJewelView::hasGrown(int result, MessageReader& answer, std::vector<MessageRow> rows, bool here) {
	record.ask();
	std::vector<std::pair<int, int>> gains;
	for (auto [type, gain] : answer.list<"ci">()) gains.emplace_back(type, gain);
	tellGains(gains);
	if (result != success) return record.refuse(result);
	tell(std::move(rows));
	// The treasure shows first what it has become.
	constexpr double untilRecord = 0.5;
	if (here) the<Message>().pause(untilRecord);
}

void MagicJewelView::showFoods() {
	std::vector<GoodsVo> items;
	for (const auto& item : owned().bag())
		if (item.row().fabao_exp > 0 && !EquipFireUtils::holdsRune(item)) items.push_back(item);
	constexpr size_t perTick = 8;
	auto fill = [this, items](Node& row, size_t index) {
		const auto& item = items[index];
		auto cell = row.find<GoodsItem>("item");
		cell->setGoodsInfo(item);
		cell->setGoodsName(item.row().goods_name, item.color);
		cell->setInfo(true);
		row.find<Label>("exp")->setText(formatText(text(5), item.row().fabao_exp));
		UITools::initListTap(row.find("eatBtn"), find("foods"), [this, item, cell = cell.get()] {
			Vec2 place = cell->toScreen({cell->size().width / 2, cell->size().height / 2});
			auto eat = [this, item, place](int count) { devour(item, count, place); };
			if (item.num > 1) return the<GoodsUseView>().updateView(item, eat);
			if (!isPrecious(item)) return eat(1);
			the<Alert>().showAlert({.content = fmt::format("{}很珍贵，确定喂给契约吗？", item.row().goods_name),
			                        .confirm = [eat] { eat(1); }});
		});
	};
	foods.show(items.size(), fill, perTick);
}

void MagicJewelView::turnOver(bool toFeeding) {
	if (std::exchange(feeding, toFeeding) == toFeeding) return;
	auto in = find(feeding ? "eating" : "growing"), out = find(feeding ? "growing" : "eating");
	UITools::hideAnimate(out, 1);
	in->stopActions();
	in->setVisible(true);
	in->setOpacity(0);
	constexpr float home = 115, below = 40;
	in->setPosition(in->position().x, home - below);
	in->run(together(fadeIn(0.3), eased(Ease::SineOut, moveTo(0.3, {in->position().x, home}))));
}

void MagicJewelView::hop() {
	auto jewel = find("jewel");
	constexpr float usual = 1.1f;
	jewel->run(sequence(scaleTo(0.08, Vec2{usual * 1.1f, usual * 0.88f}),
	                    scaleTo(0.12, Vec2{usual * 0.92f, usual * 1.12f}),
	                    scaleTo(0.1, Vec2{usual * 1.04f, usual * 0.97f}), scaleTo(0.1, usual)));
}

void MagicJewelView::swallow() {
	auto [picture, place] = std::exchange(bite, {});
	if (picture.empty()) return hop();
	constexpr double flying = 0.35;
	constexpr int above = 5;
	auto stage = find("stage");
	Vec2 from = stage->fromScreen(place), mouth = find("jewel")->position();
	auto food = make<Picture>(picture);
	food->setPosition(from);
	food->run(sequence(together(bezierTo(flying, from + Vec2{0, 160}, mouth + Vec2{0, 160}, mouth),
	                            scaleTo(flying, 0.3f), rotateBy(flying, 360)),
	                   removeSelf()));
	stage->add(food, above);
	stage->after(flying, [this] { hop(); });
}

void MagicJewelView::celebrate(const MagicJewelVo& before, const MagicJewelVo& now) {
	bool newLevel = now.jewel_lv > before.jewel_lv, newStar = newLevel || now.stars > before.stars;
	if (!newStar && now.cur_exp == before.cur_exp) return;
	swallow();
	// What it has gained is told when it has been seen.
	the<Message>().pause(newLevel ? 1.2 : newStar ? 0.8 : 0.3);
	auto exp = find<LoadingBar>("exp");
	const double to = exp->percent();
	exp->setPercent(newStar ? 0 : percentOf(before.cur_exp, before.max_exp));
	runTo(*exp, to);
	if (!newStar) return the<AudioManager>().playEffect("sounds/equip.ogg"), void();

	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	for (int i = newLevel ? 1 : before.stars + 1; i <= std::min(now.stars, MagicJewelVo::mostStars); ++i) {
		auto star = find(fmt::format("star{}", i));
		star->setScale(2.4f);
		star->run(eased(Ease::SineOut, scaleTo(0.35, 1)));
	}
	auto stage = find("stage");
	constexpr int above = 5;
	stage->add(stars(find("jewel")->position()), above);
	if (!newLevel) return;
	// The new form steps out of the light.
	auto flash = make<Picture>("magicJewel/res/light.png");
	flash->setAdditive(true);
	flash->setPosition(find("jewel")->position());
	flash->setScale(0.3f);
	flash->run(sequence(scaleTo(0.25, 2.6f), fadeOut(0.8), removeSelf()));
	stage->add(flash, above);
}

} // namespace mirevale::treasure
