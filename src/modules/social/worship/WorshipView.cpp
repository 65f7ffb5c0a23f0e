#include "modules/social/worship/WorshipView.h"

#include "modules/social/worship/WorshipController.h"
#include "modules/social/worship/WorshipSelectView.h"
#include "modules/social/worship/worship_lang.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/Features.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::worship {

namespace {
constexpr int letters = 16;
enum Result { Done = 1, PraisedToday, WroteToday };

std::string orNone(const std::string& text) { return text.empty() ? "暂无" : text; }
std::string_view textOf(Result result) { return worship_lang.list("results")[result]; }
} // namespace

WorshipView::WorshipView()
    : ScreenView("worship/worshipView.xml", {.tab = 1})
    , hall(the<WorshipController>().hall)
    , lines(64201, worship_lang)
    , barrage(find("sky"))
    , bar(find<chat::SendBar>("sendBar")) {
	hall.askEvery(30);
	shows(hall, [this](const WorshipVo& now) { show(now); });
	shows(lines, [this](const auto& now) { barrage.show(now); });
	onTap("closeBtn", [] { the<Features>().open("town"); });
	onTap("giftBtn", [this] {
		if (hall) open<WorshipSelectView>(hall->praise_times);
	});
	onTap("praiseBtn", [this] { praise(); });
	onTap("role_area", [this] {
		if (hall) the<RoleController>().showPlayer(hall->king);
	});
	auto turn = [this](bool on) {
		barrage.setOn(on);
		find("closeBarrageBtn")->setVisible(on);
		find("openBarrageBtn")->setVisible(!on);
	};
	onTap("closeBarrageBtn", [turn] { turn(false); });
	onTap("openBarrageBtn", [turn] { turn(true); });
	bar->onSend([this](const std::string& text) { send(text); });
}

void WorshipView::onEnter() {
	ScreenView::onEnter();
	find("hint")->every(0.1, [this] { hop(); });
}

void WorshipView::onExit() {
	ScreenView::onExit();
	barrage.stop();
	bar->closePicker();
	find("hint")->stopActions();
}

void WorshipView::show(const WorshipVo& now) {
	auto king = find<Picture>("king");
	king->setPath(fmt::format("role/role{}.png", std::clamp(now.sex + 1, 1, 3)));
	king->setVisible(!now.name.empty());
	auto name = find<Label>("kingName");
	name->setText(orNone(now.name));
	auto plate = find<Picture>("plate");
	plate->setSize({name->size().width + 100, plate->size().height});
	name->setPosition(plate->size().width / 2, plate->size().height / 2);
	setText("praises", formatText(worship_lang["content3"], now.praise_times));
	showHonours(now);
	find<Button>("praiseBtn")->setBright(!now.praised);
	setText("strCode", orNone(now.strCode));
}

void WorshipView::showHonours(const WorshipVo& now) {
	auto champion = [](const WorshipVo::Champion& who, std::string_view known, std::string_view unknown) {
		return who.isKnown() ? formatText(known, who.server, who.name) : std::string(unknown);
	};
	setText("champion", champion(now.champion, worship_lang["content6"], worship_lang["content10"]));
	setText("better", champion(now.better, worship_lang["content7"], worship_lang["content11"]));
	setText("arena", now.arena_name.empty() ? std::string(worship_lang["content12"])
	                                        : formatText(worship_lang["content8"], now.arena_name));
	setText("winner", formatText(worship_lang["content9"], orNone(now.name)));
}

void WorshipView::praise() {
	if (!hall) return;
	if (hall->praised) return refuse(textOf(PraisedToday));
	hall.order({.message = MessageWriter(64202), .done = [this](MessageReader& answer, bool here) {
		            // Some servers don't tell how much it was.
		            const int coins = answer.atEnd() ? 0 : answer.read<"i">();
		            tell(textOf(Done));
		            if (coins > 0) tell(formatText(worship_lang["content1"], coins));
		            if (here) praised();
	            }});
}

void WorshipView::send(const std::string& text) {
	if (text.empty()) return refuse("请先输入内容");
	bar->closePicker();
	if (!hall) return;
	if (hall->wrote) {
		bar->clear();
		return refuse(textOf(WroteToday));
	}
	// What is refused stays for another try.
	hall.order({.message = MessageWriter(64203).write<"s">(text), .done = [this](MessageReader& answer) {
		            const int diamonds = answer.read<"h">();
		            bar->clear();
		            tell(textOf(Done));
		            if (diamonds > 0) tell(formatText(worship_lang["content13"], diamonds));
		            lines.ask();
	            }});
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
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	auto king = find("king");
	king->run(sequence(moveBy(0.12, {0, 24}), moveBy(0.14, {0, -24})));
	auto sparks = sparkBurst();
	sparks->setPosition(king->position());
	king->parent()->add(sparks, 1);
}

} // namespace mirevale::worship
