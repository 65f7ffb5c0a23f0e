#include "modules/trainer/figure/FashionStrengthView.h"

#include "engine/scene/Action.h"
#include "modules/social/marriage/CoupleController.h"
#include "modules/trainer/figure/figure_lang.h"
#include "pieces/EquipFigure.h"
#include "pieces/GoodsItem.h"
#include "player/BagController.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/RoleEvents.h"
#include "player/furnace_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/Money.h"
#include "ui/showCost.h"

namespace mirevale::figure {

namespace {

constexpr int highestStrength = 50, lastForm = 5, lines = 4, materials = 3;

} // namespace

FashionStrengthView::FashionStrengthView()
    : ScreenView("figure/fashionStrength.xml", {.tab = 3})
    , costumeStrength(16041, aboutItem(), furnace_lang)
    , ringStrength(16061, aboutItem(), furnace_lang)
    , costumeForm(16050, aboutItem(), furnace_lang)
    , ringForm(16070, aboutItem(), furnace_lang) {
	for (const char* button : {"Button_one", "Button_evo"}) onTap(button, [this] { grow(); });
	find<CustomTabbar>("tabs")->setCallback([this](int tab) {
		page = tab;
		refresh();
		startOver();
	});
	find("rollingBg")->run(forever(rotateBy(4, 360)));

	auto follow = [this](auto& known, auto show) {
		keep(known.watch([this, &known] { return isShown() && &step() == &known; }, show));
	};
	follow(costumeStrength, [this](const NextStrength& next) { showStrength(next); });
	follow(ringStrength, [this](const NextStrength& next) { showStrength(next); });
	follow(costumeForm, [this](const NextForm& next) { showForm(next); });
	follow(ringForm, [this](const NextForm& next) { showForm(next); });
	keep(the<marriage::CoupleController>().couples.watch([this] { return isShown(); },
	                                                     [this](const auto&) { showPrice(); }));
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(); });
	shows(the<BagController>().items, [this](const BagModel& owned) {
		// An answer may have been lost with the link.
		const auto* now = owned.find(item.key);
		if (now && (now->upgrade_level != item.upgrade_level || now->type_id != item.type_id)) {
			item = *now;
			refresh();
			step().ask();
		}
		// It tells how much there is of the materials.
		for (const auto* form : {&costumeForm, &ringForm})
			if (&step() == form && *form) showForm(**form);
	});
}

void FashionStrengthView::setInfo(const GoodsVo& newItem, int newPage) {
	item = newItem;
	page = newPage;
	find<CustomTabbar>("tabs")->changeState(page);
	setText("title", isRing() ? "婚 戒" : "时 装");
	refresh();
	startOver();
	if (isRing()) the<marriage::CoupleController>().couples.ask();
}

bool FashionStrengthView::isRing() const {
	constexpr int ringSlot = 7;
	return item.subtype == ringSlot;
}

std::function<void(MessageWriter&)> FashionStrengthView::aboutItem() const {
	return [this](MessageWriter& message) { message.write<"k">(item.key); };
}

KnownBase& FashionStrengthView::step() {
	if (page == Evolve) return isRing() ? ringForm : costumeForm;
	return isRing() ? static_cast<KnownBase&>(ringStrength) : costumeStrength;
}

void FashionStrengthView::grow() {
	if (!step().isCurrent()) return step().ask();
	enum { CostumeStrengthened = 16040, CostumeEvolved = 16051, RingStrengthened = 16060, RingEvolved = 16071 };
	enum { ForCoins = 1, ForLove = 3 };
	const int id = page == Evolve ? (isRing() ? RingEvolved : CostumeEvolved)
	                              : (isRing() ? RingStrengthened : CostumeStrengthened);
	MessageWriter message(id);
	message.write<"k">(item.key);
	if (page == Strength) message.write<"c">(int(isRing() ? ForLove : ForCoins));
	step().order({.message = std::move(message),
	              .done = [this, before = item.key, onPage = page](MessageReader& answer, bool here) {
		              grown(before, answer.read<GoodsVo>(), onPage, here);
	              }});
}

void FashionStrengthView::grown(const Key& before, const GoodsVo& now, int onPage, bool here) {
	auto& bag = the<BagController>();
	bag.items.change([&](BagModel& owned) { owned.replace(now); });
	bag.items.ask();
	if (now.location == LOCATION_FIGURE) {
		bag.askFor(LOCATION_FIGURE);
	}
	if (onPage == Strength) the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	// It may have been the ring, which took love.
	the<marriage::CoupleController>().couples.ask();
	if (!here || before != item.key) return;
	item = now;
	refresh();
	// The next step was asked for by the former number.
	if (now.key != before) startOver();
	showEffect();
}

bool FashionStrengthView::isLastForm() const { return item.color >= lastForm; }

bool FashionStrengthView::isStrongest() const {
	return item.upgrade_level >= highestStrength || (isLastForm() && !isRing());
}

void FashionStrengthView::refresh() {
	bool evolves = page == Evolve, last = isLastForm();
	find("Panel_str")->setVisible(!evolves);
	find("strCost")->setVisible(!evolves);
	find("Panel_evo")->setVisible(evolves);
	find("evoCost")->setVisible(evolves && !last);

	auto texts = figure_lang.list("fashion");
	setText("Text_strLv",
	        isStrongest() ? std::string(texts[2]) : formatText(texts[1], item.upgrade_level, item.upgrade_level + 1));
	find<EquipFigure>("item")->setPiece(&item);
	auto before = find<EquipFigure>("before");
	before->setPiece(&item);
	before->setPosition(last ? 320 : 160, before->position().y);
	for (const char* name : {"arrow", "Text_before", "Text_after"}) find(name)->setVisible(!last);
	if (last) find("after")->setVisible(false);
	find("Text_arrow")->setVisible(last);
	setText("Text_arrow", std::string(texts[3]));
	if (evolves && last) find("lines")->setVisible(false);
}

void FashionStrengthView::startOver() {
	step().ask();
	for (const char* name : {"price", "love", "after", "lines"}) find(name)->setVisible(false);
	for (int i = 1; i <= materials; ++i) find(fmt::format("need{}", i))->setVisible(false);
	for (const char* name : {"Text_before", "Text_after"}) setText(name, "");
}

void FashionStrengthView::showStrength(const NextStrength& next) {
	price = isStrongest() ? 0 : next.price;
	find("price")->setVisible(!isRing());
	find("love")->setVisible(isRing());
	showPrice();
	showProperties(isStrongest() ? Properties() : next.prop);
}

void FashionStrengthView::showPrice() {
	Price(price, Money::Kind::Coins).show(*find<Money>("price"));
	using marriage::CoupleVo;
	const auto couples = the<marriage::CoupleController>().couples.orEmpty().all;
	const auto spouse = std::ranges::find(couples, int(CoupleVo::Spouse), &CoupleVo::marry_id);
	const bool known = spouse != couples.end();
	showCost(*find<Label>("loveNeed"), fmt::format("需要情缘值 {}", price), !known || spouse->love_point >= price);
	setText("ownLove", known ? fmt::format("现有 {}", spouse->love_point) : "");
}

void FashionStrengthView::showForm(const NextForm& form) {
	const auto* row = Config::Goods.find(form.itemID);
	if (!row || isLastForm()) return;
	auto after = find<EquipFigure>("after");
	after->setVisible(true);
	after->setType(form.itemID);
	auto name = [&](const char* label, const Config::GoodsRow& form) {
		setText(label, form.goods_name);
		find<Label>(label)->setColor(ColorUtils::getRgbaColor(std::min(form.color + 1, 6)));
	};
	name("Text_before", item.row());
	name("Text_after", *row);
	for (int i = 0; i < materials; ++i) {
		auto cell = find<GoodsItem>(fmt::format("need{}", i + 1));
		cell->setVisible(i < std::ssize(form.itemsNeed));
		if (!cell->visible()) continue;
		const auto& need = form.itemsNeed[static_cast<size_t>(i)];
		cell->setBaseGoodsInfo(need.goods_type);
		cell->setGoodsNumAndNeeds(BagUtils::getBagGoodsNumByTypeId(need.goods_type), need.num);
		cell->setInfo(true);
	}
	showProperties(form.prop);
}

void FashionStrengthView::showProperties(const Properties& values) {
	int line = 0;
	for (const auto& [group, properties] : item.prop_array)
		for (const auto& property : properties) {
			if (line == lines) break;
			++line;
			auto found = values.find(property.id);
			double after = found == values.end() ? property.value : found->second;
			setText(fmt::format("name{}", line), std::string(GoodsUtils::GoodsPropArr[property.id]));
			setText(fmt::format("now{}", line), fmt::format("{}", property.value));
			auto label = find<Label>(fmt::format("next{}", line));
			label->setText(fmt::format("{}", after));
			label->setColor(ColorUtils::getRgbaColor(after > property.value ? Palette::Green : Palette::White));
			label->parent()->setVisible(true);
		}
	// Few lines stand in the middle.
	constexpr float pitch = 42;
	auto grid = find("lines");
	grid->setVisible(true);
	grid->setPosition(grid->position().x,
	                  grid->parent()->size().height / 2 - pitch / 2 * static_cast<float>(lines - line));
	for (++line; line <= lines; ++line) find(fmt::format("next{}", line))->parent()->setVisible(false);
}

void FashionStrengthView::showEffect() {
	auto light = find("rollingBg");
	light->stopActions();
	light->run(sequence(eased(Ease::SineOut, rotateBy(3, 3600)), forever(rotateBy(4, 360))));
	find<EquipFigure>(page == Strength ? "item" : "before")->give({}, page == Evolve);
}

} // namespace mirevale::figure
