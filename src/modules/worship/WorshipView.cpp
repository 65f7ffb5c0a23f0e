#include "modules/worship/WorshipView.h"

#include "common/AudioManager.h"
#include "common/Features.h"
#include "common/sparkBurst.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/mainUI/newDay.h"
#include "modules/role/RoleController.h"
#include "modules/worship/WorshipController.h"
#include "modules/worship/WorshipEvents.h"
#include "modules/worship/WorshipSelectView.h"

namespace mirevale::worship {

namespace {
constexpr int letters = 16, praisedToday = 2, wroteToday = 3;
constexpr auto results = "results";
} // namespace

WorshipView::WorshipView()
    : ScreenView("worship/worshipView.xml", {.tab = 1})
    , barrage(find("sky"))
    , bar(find<chat::SendBar>("sendBar")) {
	auto& controller = the<WorshipController>();
	onTap("closeBtn", [] { the<Features>().open("mainUI"); });
	onTap("giftBtn", [] { open<WorshipSelectView>(); });
	onTap("praiseBtn", [&controller] {
		const auto& hall = controller.model.hall;
		if (hall && hall->praised) return tell(worship_lang.list(results)[praisedToday]);
		if (hall) controller.request64202();
	});
	onTap("role_area", [&controller] {
		if (controller.model.hall) role::RoleController::getInstance().request13004(controller.model.hall->king);
	});
	auto turn = [this](bool on) {
		barrage.setOn(on);
		find("closeBarrageBtn")->setVisible(on);
		find("openBarrageBtn")->setVisible(!on);
	};
	onTap("closeBarrageBtn", [turn] { turn(false); });
	onTap("openBarrageBtn", [turn] { turn(true); });
	bar->onSend([this](const std::string& text) { send(text); });
	listen(NEW_DAY, [this] {
		if (!isShown()) return;
		the<WorshipController>().request64200();
		the<WorshipController>().request64204();
	});
	listen(WORSHIP_HALL, [this] {
		if (isShown()) showViewInfo();
	});
	listen(WORSHIP_BARRAGE, [this] {
		if (isShown()) barrage.show(the<WorshipController>().model.barrage);
	});
}

void WorshipView::onEnter() {
	ScreenView::onEnter();
	auto& controller = the<WorshipController>();
	if (controller.model.hall) showViewInfo();
	controller.request64200();
	controller.request64201();
	controller.request64204();
	find("hint")->every(0.1, [this] { hop(); });
}

void WorshipView::onExit() {
	ScreenView::onExit();
	barrage.stop();
	bar->closePicker();
	find("hint")->stopActions();
}

void WorshipView::showViewInfo() {
	const auto& hall = *the<WorshipController>().model.hall;
	constexpr int man = 1, woman = 3;
	find<Picture>("king")->setPath(fmt::format("role/role{}.png", hall.sex == 0 ? man : woman));
	auto name = find<Label>("kingName");
	name->setText(hall.name);
	auto plate = find<Picture>("plate");
	plate->setSize({name->size().width + 100, plate->size().height});
	name->setPosition(plate->size().width / 2, plate->size().height / 2);
	setText("praises", formatText(worship_lang["content3"], hall.praise_times));
	showHonours(hall);
	find<Button>("praiseBtn")->setBright(!hall.praised);
	setText("strCode", hall.strCode.empty() ? "暂无" : hall.strCode);
	if (role::isOwn(hall.king)) the<WorshipController>().request64204();
}

void WorshipView::showHonours(const WorshipVo& hall) {
	auto champion = [](const WorshipVo::Champion& who, std::string_view known, std::string_view unknown) {
		return who.isKnown() ? formatText(known, who.server, who.name) : std::string(unknown);
	};
	setText("champion", champion(hall.champion, worship_lang["content6"], worship_lang["content10"]));
	setText("better", champion(hall.better, worship_lang["content7"], worship_lang["content11"]));
	setText("arena", hall.arena_name.empty() ? std::string(worship_lang["content12"])
	                                         : formatText(worship_lang["content8"], hall.arena_name));
	setText("winner", formatText(worship_lang["content9"], hall.name));
}

void WorshipView::send(const std::string& text) {
	auto& controller = the<WorshipController>();
	if (text.empty()) return tell("请先输入内容");
	bar->closePicker();
	if (!controller.model.hall) return;
	const bool wrote = controller.model.hall->wrote;
	if (wrote) tell(worship_lang.list(results)[wroteToday]);
	// What couldn't go out stays for another try.
	if (wrote || controller.request64203(text)) bar->clear();
}

void WorshipView::hop() {
	constexpr double time = 0.08;
	constexpr float height = 12;
	auto move = [this](int which, float y) {
		auto label = find(fmt::format("labFly{}", which + 1));
		label->run(moveTo(time, {label->position().x, y}));
	};
	const float ground = find("hint")->size().height / 2;
	move(letter, ground);
	letter = (letter + 1) % letters;
	move(letter, ground + height);
}

void WorshipView::praised() {
	if (!isShown()) return;
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	auto king = find("king");
	king->run(sequence(moveBy(0.12, {0, 24}), moveBy(0.14, {0, -24})));
	auto sparks = sparkBurst();
	sparks->setPosition(king->position());
	king->parent()->add(sparks, 1);
}

} // namespace mirevale::worship
