#include "modules/answer/AnswerView.h"

#include "common/AudioManager.h"
#include "common/countDown.h"
#include "common/sparkBurst.h"
#include "engine/ui/CheckBox.h"
#include "language/Texts.h"
#include "modules/answer/AnswerController.h"
#include "modules/answer/AnswerEvents.h"
#include "modules/answer/AnswerRewardView.h"
#include "modules/answer/AnswerShopView.h"
#include "utils/daysLeft.h"

namespace mirevale::answer {

namespace {

using Config::ContestRow;

constexpr int options = 4;
constexpr std::string ContestRow::*solutions[] = {&ContestRow::solutionA, &ContestRow::solutionB,
                                                  &ContestRow::solutionC, &ContestRow::solutionD};
constexpr std::string ContestRow::*comments[] = {&ContestRow::a, &ContestRow::b, &ContestRow::c, &ContestRow::d};
constexpr std::string ContestRow::*expressions[] = {&ContestRow::e_a, &ContestRow::e_b, &ContestRow::e_c,
                                                    &ContestRow::e_d};

char letterOf(int option) { return static_cast<char>('a' + option - 1); }
std::string widget(const char* name, int option) { return fmt::format("{}{}", name, option); }

} // namespace

AnswerView::AnswerView()
    : ScreenView("answer/answerView.xml", {.tab = 1}) {
	auto& answers = the<AnswerController>();
	onTap("btn_tijiao", [this] { submit(); });
	onTap("btn_jiangli", [] { open<AnswerRewardView>(); });
	onTap("btn_paihang", [&answers] { answers.openRanking(); });
	onTap("btn_shangdian", [] { open<AnswerShopView>(); });
	for (int option = 1; option <= options; ++option)
		UITools::initButtonEvent3(find(widget("check_", option)), [this, option] { choose(option); });
	listen(AnswerEventType::ON_ANSWER_INFO, [this, &answers] {
		info = *answers.model.info;
		if (isShown()) refresh();
	});
	listen(AnswerEventType::ON_ANSWER_REPLY, [this](int) {
		if (isShown()) afterAnswer();
	});
}

void AnswerView::onEnter() {
	ScreenView::onEnter();
	find("quiz")->setVisible(false);
	waits = false;
	the<AnswerController>().reqAnswerInfo();
}

void AnswerView::onExit() {
	ScreenView::onExit();
	root->stopActions();
}

void AnswerView::refresh() {
	root->stopActions();
	waits = false;
	curAnswer = lastChecked = 0;
	find("quiz")->setVisible(true);
	setText("txt_wencaizhi_num", std::to_string(info.wencai));
	setText("txt_dadui", std::to_string(info.dadui));
	setText("txt_zongshu", std::to_string(info.max));
	setText("txt_desc1", formatText(answer_lang["content19"], info.max));
	showTime();
	info.finish ? onAnswerAll() : setInfo();
}

void AnswerView::showTime() {
	constexpr const char* over = "时间到";
	if (info.endTime <= 0) return setText("txt_shijian", over);
	countDown(*find<Label>("txt_shijian"), info.endTime, {.format = daysLeft, .ended = over, .onEnd = [this] {
		                                                      // What was answered last is still being told.
		                                                      if (!waits) the<AnswerController>().reqAnswerInfo();
	                                                      }});
}

void AnswerView::setInfo() {
	const auto& row = Config::Contest[info.id];
	setText("txt_dijiti", formatText(answer_lang["content0"], info.count));
	setText("txt_timu", row.problem);
	find("question")->setVisible(true);
	find("finished")->setVisible(false);
	find("txt_desc1")->setVisible(true);
	find("comment")->setVisible(false);
	for (int option = 1; option <= options; ++option) {
		setText(widget("txt_answer_", option), fmt::format("{}. {}", letterOf(option), row.*solutions[option - 1]));
		find(widget("chosen_", option))->setVisible(false);
		find(widget("tip_", option))->setVisible(false);
	}
	auto picture = find<Picture>("img_sprite");
	picture->setVisible(row.icon != 0);
	constexpr float middle = 304, besidePicture = 372;
	auto problem = find("txt_timu");
	problem->setPosition(row.icon != 0 ? besidePicture : middle, problem->position().y);
	if (row.icon != 0) picture->setPath(fmt::format("icon/head/pet/{}.png", row.icon));
	find<Button>("btn_tijiao")->setBright(true);
}

void AnswerView::onAnswerAll() {
	const bool closed = info.endTime <= 0;
	setText("txt_datiwanbi", closed ? "今晚已经收卷了，明天再来！" : "今天的题都答完啦，明天再来！");
	find("question")->setVisible(false);
	find("finished")->setVisible(true);
	find("txt_desc1")->setVisible(true);
	find("comment")->setVisible(false);
}

void AnswerView::choose(int option) {
	if (waits) return;
	lastChecked = option == lastChecked ? 0 : option;
	for (int each = 1; each <= options; ++each) find(widget("chosen_", each))->setVisible(each == lastChecked);
}

void AnswerView::submit() {
	if (waits) return;
	if (lastChecked == 0) return tellViolet(answer_lang["content18"]);
	if (!the<AnswerController>().reqSubmitAnswer(info, {lastChecked})) return;
	curAnswer = lastChecked;
	waits = true;
}

void AnswerView::afterAnswer() {
	if (curAnswer == 0) return the<AnswerController>().reqAnswerInfo();
	waits = true;
	find<Button>("btn_tijiao")->setBright(false);
	const auto& row = Config::Contest[info.id];
	find("txt_desc1")->setVisible(false);
	find("comment")->setVisible(true);
	setText("txt_desc2", row.*comments[curAnswer - 1]);
	auto expression = find<Picture>("img_e");
	expression->setPath(fmt::format("chat/expression/{}.png", row.*expressions[curAnswer - 1]));

	auto isRight = [&row](int option) {
		return row.solutionTure.find(static_cast<char>('A' + option - 1)) != std::string::npos;
	};
	if (!isRight(curAnswer)) mark(curAnswer, false);
	for (int option = 1; option <= options; ++option)
		if (isRight(option)) mark(option, true);
	if (isRight(curAnswer)) {
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
		auto sparks = sparkBurst();
		auto box = find(widget("check_", curAnswer));
		sparks->setPosition(box->position());
		box->parent()->add(sparks, 1);
	}
	constexpr double blinking = 0.5, rest = 1.5;
	constexpr int blinks = 3;
	expression->run(blink(blinking, blinks));
	root->after(blinking + rest, [] { the<AnswerController>().reqAnswerInfo(); });
}

void AnswerView::mark(int option, bool right) {
	auto sign = find<Picture>(widget("tip_", option));
	sign->setPath(right ? "commonUI/newres/tip.png" : "commonUI/button/pet_X1.png");
	sign->setVisible(true);
	sign->setScale(2);
	sign->run(eased(Ease::SineOut, scaleTo(0.2, 1)));
}

} // namespace mirevale::answer
