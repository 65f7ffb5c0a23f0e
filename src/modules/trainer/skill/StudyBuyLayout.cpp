#include "modules/trainer/skill/StudyBuyLayout.h"

#include "config/SkillDraw.h"
#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/SkillUtils.h"
#include "modules/trainer/skill/skill_lang.h"
#include "player/GoodsUtils.h"
#include "player/RoleEvents.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Money.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::skill {

namespace {
constexpr int quiet = Palette::Mist;
} // namespace

StudyBuyLayout::StudyBuyLayout()
    : StudyTab("skill/layout/studyBuyView.xml") {
	for (size_t i = 0; i < reels.size(); ++i) {
		auto window = find(fmt::format("window{}", i + 1));
		reels[i] = make<Reel>(window->size());
		reels[i]->setPosition(window->size().width / 2, window->size().height / 2);
		reels[i]->show(static_cast<int>(i) * kinds + 1);
		window->add(reels[i], -1);
	}
	UITools::initButton(find("drawBtn"), [this] { buy(Draw::Cheap); });
	UITools::initButton(find("fineDrawBtn"), [this] { buy(Draw::Fine); });
	find("machine")->onTouch([this](Node&, TouchPhase touch, Touch&) {
		if (touch == TouchPhase::Began) hurry();
	});
	keep(the<SkillController>().study.watch([this] { return visibleOnScreen(); },
	                                        [this](const StudyInfo&) { updateView(); }));
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { updateView(); });
	removeShowPane();
	updateView();
}

void StudyBuyLayout::onEnter() {
	updateView();
	the<SkillController>().study.ask();
}

void StudyBuyLayout::updateView() {
	const auto& study = the<SkillController>().study;
	const auto info = study.orEmpty();
	for (auto [name, price] : {std::pair("price1", info.price1), {"price2", info.price2}}) {
		find(name)->setVisible(bool(study));
		Price(price).show(*find<Money>(name));
	}
	const bool free = info.freeCount > 0;
	find("price1")->setVisible(study && !free);
	find("free")->setVisible(free);
	find<Label>("freeNote")->setText(free ? fmt::format("今日还可免费{}次", info.freeCount) : "今日免费次数已用完");
	find("freeNote")->setVisible(bool(study));
	// Nothing came of the last press.
	if (!isRun() && !isDrawing()) blink(false);
}

void StudyBuyLayout::buy(Draw kind) {
	if (isRun() || isDrawing()) return refuse(skill_lang["content26"]);
	removeShowPane();
	the<SkillController>().study.order(
	    {.message = MessageWriter(14003).write<"c">(static_cast<int>(kind)),
	     .price = [kind](const StudyInfo& now) { return now.price(kind); },
	     .done = [this](MessageReader& answer) { startAction(answer.read<DrawResult>()); }});
	blink(isDrawing());
}

void StudyBuyLayout::removeShowPane() {
	find("flying")->removeChildren();
	for (auto& reel : reels) reel->middle().setGlow(false);
	find("shine")->setVisible(false);
	auto cell = find<GoodsItem>("won");
	cell->setEmpty();
	cell->setPicture("commonUI/newres/question.png");
	cell->setTouchable(false);
	find<Label>("wonText")->setText("图案相同的越多，铭文的等级越高");
	find<Label>("wonText")->setColor(ColorUtils::getRgbaColor(quiet));
}

void StudyBuyLayout::startAction(const DrawResult& result) {
	hurry();
	removeShowPane();
	current = result;
	// Who has gone elsewhere is only told.
	if (result.itemList.empty() || !visibleOnScreen()) return end();
	phase = Spinning;
	blink(true);
	turning = static_cast<int>(reels.size());
	const auto& won = result.itemList.front();
	const int stops[] = {won.random1, won.random2, won.random3};
	for (size_t i = 0; i < reels.size(); ++i) {
		// One after the other, so that there is something left to hope for.
		constexpr int least = 18, more = 8;
		constexpr double first = 1.2, later = 0.4;
		auto place = static_cast<int>(i);
		bool same = stops[i] == won.random1;
		reels[i]->spin(stops[i], least + more * place, first + later * place, [this, i, same] {
			Vec2 middle{reels[i]->size().width / 2, reels[i]->size().height / 2};
			if (same) lightBurst(*reels[i], middle, 0.8f);
			reels[i]->middle().setGlow(same);
			the<AudioManager>().playEffect("sounds/click_changeweapon.ogg");
			stopped();
		});
	}
}

void StudyBuyLayout::stopped() {
	if (--turning == 0) showFly();
}

void StudyBuyLayout::showFly() {
	phase = Flying;
	int type = current.itemList.front().getGoodsID;
	int level = Config::Skill[skillOf(type)].grade();
	auto flying = find("flying");
	auto prize = find("prize");
	constexpr double flight = 0.5;
	size_t copies = static_cast<size_t>(std::clamp(level - 1, 0, static_cast<int>(reels.size())));
	for (size_t i = 0; i < copies; ++i) {
		auto copy = make<GoodsItem>();
		copy->setBaseGoodsInfo(type);
		copy->setPosition(
		    flying->fromScreen(reels[i]->toScreen({reels[i]->size().width / 2, reels[i]->size().height / 2})));
		copy->run(sequence(eased(Ease::SineIn, moveTo(flight, prize->position())), removeSelf()));
		flying->add(copy);
	}
	if (copies == 0) return hurry();
	flying->after(flight, [this] { showPrize(); });
	constexpr double admired = 1;
	flying->after(flight + admired, [this] { end(); });
}

void StudyBuyLayout::showPrize() {
	int type = current.itemList.front().getGoodsID;
	const auto& row = Config::Goods[type];
	auto prize = find("prize");
	auto cell = prize->find<GoodsItem>("won");
	cell->setBaseGoodsInfo(type);
	cell->setInfo(true);
	cell->showLoadEff();
	auto text = prize->find<Label>("wonText");
	text->setText(formatText(skill_lang["content16"], row.goods_name));
	text->setColor(ColorUtils::qualityColor(row.color));
	auto shine = prize->find("shine");
	shine->setVisible(true);
	shine->stopActions();
	shine->run(forever(rotateBy(4, 180)));
	lightBurst(*prize, cell->position(), 1.6f);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

void StudyBuyLayout::hurry() {
	if (phase == Spinning)
		for (auto& reel : reels) reel->finish();
	if (phase != Flying) return;
	auto flying = find("flying");
	flying->stopActions();
	flying->removeChildren();
	if (!find("shine")->visible()) showPrize();
	end();
}

void StudyBuyLayout::blink(bool on) {
	for (int i = 1; i <= elements; ++i) {
		auto lamp = find(fmt::format("lamp{}", i));
		lamp->stopActions();
		lamp->setOpacity(0);
		constexpr double next = 0.09;
		if (on)
			lamp->run(sequence(delay(next * i), call([lamp = lamp.get()] {
				                   lamp->run(forever(
				                       sequence(fadeTo(next, 255), fadeTo(2 * next, 0), delay((elements - 3) * next))));
			                   })));
	}
}

void StudyBuyLayout::end() {
	phase = Idle;
	blink(false);
	std::vector<MessageRow> rows;
	for (const auto& won : current.itemList) rows.push_back(GoodsUtils::gained(won.getGoodsID, 1));
	if (current.extralID != 0) rows.push_back(GoodsUtils::gained(current.extralID, 1));
	tell(std::move(rows));
}

} // namespace mirevale::skill
