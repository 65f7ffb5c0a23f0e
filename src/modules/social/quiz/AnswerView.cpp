#include "modules/social/quiz/AnswerView.h"

#include "core/daysLeft.h"
#include "modules/social/quiz/AnswerController.h"
#include "modules/social/quiz/AnswerRewardView.h"
#include "modules/social/quiz/AnswerShopView.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/countDown.h"
#include "ui/sparkBurst.h"

namespace mirevale::quiz {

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

void AnswerRanking::read(MessageReader& message) {
	using ColorUtils::formatRichText;
	WeekRanking::read(message, [&] {
		Ranked one;
		int won = 0, power = 0, right = 0;
		std::tie(one.place, won, one.name, one.job, power, right) = message.read<"hiscih">();
		one.line = formatRichText(Palette::Mist, formatText(quiz_lang["content17"], right)) +
		           formatRichText(Palette::Gold, fmt::format("　文采值{}", won)) +
		           formatRichText(Palette::Mist, "\n" + formatText(quiz_lang["content7"], power));
		return one;
	});
}

AnswerView::AnswerView()
    : ScreenView("quiz/answerView.xml", {.tab = 1})
    , quiz(61300, quiz_lang)
    , week(61304, quiz_lang, "知识竞赛排行", "文采值：%s")
    , answers(quiz_lang) {
	onTap("btn_tijiao", [this] { submit(); });
	onTap("btn_jiangli", [] { open<AnswerRewardView>(); });
	onTap("btn_paihang", [this] { week.open(); });
	onTap("btn_shangdian", [] { open<AnswerShopView>(); });
	for (int option = 1; option <= options; ++option)
		UITools::initClick(find(widget("check_", option)), [this, option] { choose(option); });
	shows(quiz, [this](const AnswerInfo& now) { show(now); });
}

void AnswerView::onEnter() {
	// The former question stands there until the present one has come.
	quiz.forget();
	lastChecked = 0;
	solves = false;
	isNew = true;
	ScreenView::onEnter();
}

void AnswerView::onExit() {
	ScreenView::onExit();
	root->stopActions();
}

void AnswerView::show(const AnswerInfo& now) {
	// What was answered last is told first, whenever the next question comes.
	if (lastChecked != 0 && isWaiting()) return;
	if (!now.isTold()) return tellResult(now.result);
	auto whatOf = [](const AnswerInfo& one) { return std::tuple(one.result, one.count, one.id, one.finish); };
	const bool isOther = whatOf(now) != whatOf(info);
	info = now;
	find("quiz")->setVisible(true);
	setText("txt_wencaizhi_num", std::to_string(info.wencai));
	setText("txt_dadui", std::to_string(info.dadui));
	setText("txt_zongshu", std::to_string(info.max));
	setText("txt_desc1", formatText(quiz_lang["content19"], info.max));
	if (info.showNew) the<AnswerController>().rewards.ask();
	showTime();
	if (!std::exchange(isNew, false) && !isOther) return;
	lastChecked = 0;
	info.finish || info.id == 0 ? onAnswerAll() : showQuestion();
	if (info.result == AnswerInfo::Closed)
		tellViolet(quiz_lang["result3"]);
	else if (!info.finish)
		tellViolet(quiz_lang["result1"]);
}

void AnswerView::showTime() {
	constexpr const char* over = "时间到";
	auto label = find<Label>("txt_shijian");
	stopCountDown(*label);
	if (info.endTime <= 0) return label->setText(over);
	countDown(*label, info.endTime, {.format = daysLeft, .ended = over, .onEnd = [this] { quiz.ask(); }});
}

void AnswerView::showQuestion() {
	const auto& row = Config::Contest[info.id];
	setText("txt_dijiti", formatText(quiz_lang["content0"], info.count));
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
	const bool hasPicture = row.icon != 0;
	auto picture = find<Picture>("img_sprite");
	picture->setVisible(hasPicture);
	if (hasPicture) picture->setPath(fmt::format("icon/head/pet/{}.png", row.icon));
	auto problem = find<Label>("txt_timu");
	problem->setBox({hasPicture ? 430.f : 566.f, 112});
	problem->setPosition(hasPicture ? 372 : 304, problem->position().y);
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
	if (isWaiting()) return;
	lastChecked = option == lastChecked ? 0 : option;
	for (int each = 1; each <= options; ++each) find(widget("chosen_", each))->setVisible(each == lastChecked);
}

void AnswerView::submit() {
	if (isWaiting()) return;
	if (lastChecked == 0) return tellViolet(quiz_lang["content18"]);
	MessageWriter message(61301);
	message.write<"ci">(info.count, info.id).list<"c">(std::vector{lastChecked});
	answers.order(
	    {.message = std::move(message), .answered = [this, answer = lastChecked](MessageReader& reply, bool here) {
		     enum { Right = 1, Wrong = 5 };
		     const int code = reply.read<"c">();
		     if (code == Right)
			     tellViolet(quiz_lang["result2"]);
		     else if (code != AnswerInfo::Closed)
			     tellResult(code);
		     if (!here) return;
		     if (code == Right || code == Wrong) return solve(answer);
		     // It didn't count, and may be given again: the quiz says how it goes on, also that it has closed.
		     if (code == AnswerInfo::Closed) isNew = true;
		     quiz.ask();
	     }});
}

void AnswerView::solve(int answer) {
	solves = true;
	find<Button>("btn_tijiao")->setBright(false);
	const auto& row = Config::Contest[info.id];
	find("txt_desc1")->setVisible(false);
	find("comment")->setVisible(true);
	setText("txt_desc2", row.*comments[answer - 1]);
	auto expression = find<Picture>("img_e");
	expression->setPath(fmt::format("chat/expression/{}.png", row.*expressions[answer - 1]));

	auto isRight = [&row](int option) {
		return row.solutionTure.find(static_cast<char>('A' + option - 1)) != std::string::npos;
	};
	if (!isRight(answer)) mark(answer, false);
	for (int option = 1; option <= options; ++option)
		if (isRight(option)) mark(option, true);
	if (isRight(answer)) {
		the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
		auto sparks = sparkBurst();
		auto box = find(widget("check_", answer));
		sparks->setPosition(box->position());
		box->parent()->add(sparks, 1);
	}
	constexpr double blinking = 0.5, rest = 1.5;
	constexpr int blinks = 3;
	expression->run(blink(blinking, blinks));
	root->after(blinking + rest, [this] {
		solves = false;
		isNew = true;
		find<Button>("btn_tijiao")->setBright(true);
		quiz.ask();
	});
}

void AnswerView::mark(int option, bool right) {
	auto sign = find<Picture>(widget("tip_", option));
	sign->setPath(right ? "commonUI/newres/tip.png" : "commonUI/button/pet_X1.png");
	sign->setVisible(true);
	sign->setScale(2);
	sign->run(eased(Ease::SineOut, scaleTo(0.2, 1)));
}

} // namespace mirevale::quiz
