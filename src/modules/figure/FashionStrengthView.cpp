/*
 * Strengthens and evolves one costume or ring, of which item holds a copy. setInfo and the tabs
 * draw what the copy tells, forget the former cost and ask for the next step; the answer reaches
 * showStrength or showForm, which tell next and fill in cost and new values. A finished step
 * returns as FASHION_NOW_UPDATE with the changed piece. Events for another key, or while the
 * screen is hidden, are ignored.
 */
#include "modules/figure/FashionStrengthView.h"

#include "common/ColorUtils.h"
#include "common/CustomTabbar.h"
#include "common/Money.h"
#include "common/showCost.h"
#include "engine/scene/Action.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsItem.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/couple/CoupleController.h"
#include "modules/equip/EquipFigure.h"
#include "modules/figure/FigureEvents.h"
#include "modules/role/ownCoins.h"

namespace mirevale::figure {

namespace {

constexpr int highestStrength = 50, lastForm = 5, lines = 4, materials = 3;

} // namespace

FashionStrengthView::FashionStrengthView()
    : ScreenView("figure/fashionStrength.xml", {.tab = 3}) {
	// Both buttons share this path and differ only in the member function. The step goes through
	// next, which forget() clears and an answer tells again.
	auto grow = [this](bool (FigureController::*step)(const bag::GoodsVo&)) {
		// Also whoever is refused needs to know what the next try takes.
		if (next.spend([&](auto) { return (FigureController::getInstance().*step)(item); })) ask();
	};
	onTap("Button_one", [grow] { grow(&FigureController::strengthen); });
	onTap("Button_evo", [grow] { grow(&FigureController::evolve); });
	find<CustomTabbar>("tabs")->setCallback([this](int tab) {
		// The page comes first, since refresh and ask both choose by it. forget runs before ask,
		// so the other page's cost doesn't stand there while the answer is on its way.
		page = tab;
		refresh();
		forget();
		ask();
	});
	find("rollingBg")->run(forever(rotateBy(4, 360)));

	listen(FASHION_NOW_UPDATE, [this](const bag::GoodsVo& changed) {
		if (!isShown() || changed.key != item.key) return;
		item = changed;
		refresh();
		showEffect();
	});
	listen(FASHION_NEXT_STR_UPDATE, [this](const Key& key, const NextStrength& step) {
		// An answer can arrive after the player has turned to the other page or piece; the key and
		// the page keep it from filling the wrong panel.
		if (isShown() && key == item.key && page == Strength) showStrength(step);
	});
	listen(FASHION_NEXT_EVO_UPDATE, [this](const Key& key, const NextForm& form) {
		if (isShown() && key == item.key && page == Evolve) showForm(form);
	});
	keep(the<couple::CoupleController>().couples.watch([this] { return isShown(); }, [this](const auto&) { showLove(); }));
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (!isShown()) return;
		// An answer may have been lost with the link, and the amounts of the materials change.
		const auto* now = bag::owned().find(item.key);
		// Null means that the piece isn't among the owned ones; the copy then stays as it was.
		if (now && (now->upgrade_level != item.upgrade_level || now->type_id != item.type_id)) {
			item = *now;
			refresh();
		}
		ask();
	});
}

void FashionStrengthView::setInfo(const bag::GoodsVo& newItem, int newPage) {
	item = newItem;
	page = newPage;
	find<CustomTabbar>("tabs")->changeState(page);
	setText("title", FigureController::isRing(item) ? "婚 戒" : "时 装");
	refresh();
	forget();
	ask();
	// A ring's strength takes love points instead of coins. The answer arrives through the watcher
	// set up in the constructor.
	if (FigureController::isRing(item)) the<couple::CoupleController>().couples.ask();
}

bool FashionStrengthView::isLastForm() const { return item.color >= lastForm; }

bool FashionStrengthView::isStrongest() const {
	// A ring in its last form can still grow up to level 50, while a costume stops there: with
	// color 5 and level 12 the costume is at its end, the ring isn't.
	return item.upgrade_level >= highestStrength || (isLastForm() && !FigureController::isRing(item));
}

void FashionStrengthView::ask() {
	auto& figures = FigureController::getInstance();
	page == Strength ? figures.askStrength(item) : figures.askForm(item);
}

// Draws only what item itself tells. Prices, materials and the next form wait for the server's
// answer.
void FashionStrengthView::refresh() {
	bool evolves = page == Evolve, last = isLastForm();
	find("Panel_str")->setVisible(!evolves);
	find("strCost")->setVisible(!evolves);
	find("Panel_evo")->setVisible(evolves);
	find("evoCost")->setVisible(evolves && !last);

	auto texts = figure_lang.list("fashion");
	setText("Text_strLv",
	        isStrongest() ? std::string(texts[2]) : formatText(texts[1], item.upgrade_level, item.upgrade_level + 1));
	find<equip::EquipFigure>("item")->setPiece(&item);
	auto before = find<equip::EquipFigure>("before");
	before->setPiece(&item);
	// In the last form the piece moves from x 160 to 320, because the arrow and the next form
	// beside it are gone.
	before->setPosition(last ? 320 : 160, before->position().y);
	for (const char* name : {"arrow", "Text_before", "Text_after"}) find(name)->setVisible(!last);
	if (last) find("after")->setVisible(false);
	find("Text_arrow")->setVisible(last);
	setText("Text_arrow", std::string(texts[3]));

	// With an empty map both columns show the present values, until an answer brings the next
	// ones.
	showProperties({});
}

// Hides and empties whatever came with an answer, so that no cost of another piece or page is left
// in view.
void FashionStrengthView::forget() {
	next.forget();
	for (const char* name : {"price", "love", "after"}) find(name)->setVisible(false);
	for (int i = 1; i <= materials; ++i) find(fmt::format("need{}", i))->setVisible(false);
	for (const char* name : {"Text_before", "Text_after"}) setText(name, "");
}

void FashionStrengthView::showStrength(const NextStrength& step) {
	next.told({});
	// At the highest strength nothing more is to be paid, so 0 keeps the amount from being marked
	// as lacking.
	const int price = isStrongest() ? 0 : step.price;
	const bool ring = FigureController::isRing(item);
	find("price")->setVisible(!ring);
	find<Money>("price")->setAmount(price);
	find<Money>("price")->setLacking(role::ownCoins() < price);
	find("love")->setVisible(ring);
	// Kept in a field because the couples' watcher calls showLove later, without a step at hand.
	love = price;
	showLove();
	showProperties(step.prop);
}

void FashionStrengthView::showLove() {
	using couple::CoupleVo;
	const auto couples = the<couple::CoupleController>().couples.orEmpty().all;
	// Looks for the couple whose marry_id says Spouse; none is found before the couples have come
	// or without a spouse.
	const auto spouse = std::ranges::find(couples, int(CoupleVo::Spouse), &CoupleVo::marry_id);
	const bool known = spouse != couples.end();
	// An unknown spouse passes as enough, so the need isn't marked as lacking when there are no
	// points to compare it with.
	showCost(*find<Label>("loveNeed"), fmt::format("需要情缘值 {}", love), !known || spouse->love_point >= love);
	setText("ownLove", known ? fmt::format("现有 {}", spouse->love_point) : "");
}

void FashionStrengthView::showForm(const NextForm& form) {
	next.told({});
	const auto* row = Config::Goods.find(form.itemID);
	// An item without a goods row, or a piece in its last form, has no preview: the next form, the
	// materials and the new values stay out.
	if (!row || isLastForm()) return;
	auto after = find<equip::EquipFigure>("after");
	after->setVisible(true);
	after->setType(form.itemID);
	// The parameter is a goods row here and hides the outer form of the same name.
	auto name = [&](const char* label, const Config::GoodsRow& form) {
		setText(label, form.goods_name);
		// Item colors are moved up by one and end at 6: color 2 uses 3, and color 5 or higher uses
		// 6.
		find<Label>(label)->setColor(ColorUtils::getRgbaColor(std::min(form.color + 1, 6)));
	};
	name("Text_before", item.row());
	name("Text_after", *row);
	for (int i = 0; i < materials; ++i) {
		auto cell = find<bag::GoodsItem>(fmt::format("need{}", i + 1));
		cell->setVisible(i < std::ssize(form.itemsNeed));
		// With two needs the third cell is hidden and skipped, since itemsNeed has no element for
		// it.
		if (!cell->visible()) continue;
		const auto& need = form.itemsNeed[static_cast<size_t>(i)];
		cell->setBaseGoodsInfo(need.goods_type);
		cell->setGoodsNumAndNeeds(bag::BagUtils::getBagGoodsNumByTypeId(need.goods_type), need.num);
		cell->setInfo(true);
	}
	showProperties(form.prop);
}

void FashionStrengthView::showProperties(const std::map<int, int>& values) {
	int line = 0;
	for (const auto& [group, properties] : item.prop_array)
		for (const auto& property : properties) {
			// The break leaves only the inner loop. line stays at 4, so any later group ends at
			// its first property as well.
			if (line == lines) break;
			++line;
			auto found = values.find(property.id);
			// A property that the answer doesn't name keeps its present value and is therefore
			// drawn white.
			double after = found == values.end() ? property.value : found->second;
			setText(fmt::format("name{}", line), std::string(bag::GoodsUtils::GoodsPropArr[property.id]));
			setText(fmt::format("now{}", line), fmt::format("{}", property.value));
			auto label = find<Label>(fmt::format("next{}", line));
			label->setText(fmt::format("{}", after));
			constexpr int white = 1, green = 2;
			label->setColor(ColorUtils::getRgbaColor(after > property.value ? green : white));
			label->parent()->setVisible(true);
		}
	// Few lines stand in the middle.
	constexpr float pitch = 42;
	auto grid = find("lines");
	// Each missing line moves the grid by half a pitch: with 2 of 4 lines filled, y is half the
	// parent's height less 21 * 2 = 42.
	grid->setPosition(grid->position().x,
	                  grid->parent()->size().height / 2 - pitch / 2 * static_cast<float>(lines - line));
	// Starts at the first unused line; with all four filled, line becomes 5 and nothing is hidden.
	for (++line; line <= lines; ++line) find(fmt::format("next{}", line))->parent()->setVisible(false);
}

void FashionStrengthView::showEffect() {
	auto light = find("rollingBg");
	// The endless turn from the constructor, or from an earlier effect, has to stop, or it would
	// add to the new one.
	light->stopActions();
	// Ten quick turns that slow down, then the usual slow turning without end.
	light->run(sequence(eased(Ease::SineOut, rotateBy(3, 3600)), forever(rotateBy(4, 360))));
	// Each page has its own figure of the piece, so the effect goes to the one in view.
	find<equip::EquipFigure>(page == Strength ? "item" : "before")->give({}, page == Evolve);
}

} // namespace mirevale::figure
