#include "modules/social/chat/ExpressionPicker.h"

#include "engine/ui/Button.h"
#include "modules/social/chat/ChatFormat.h"
#include "ui/UITools.h"

namespace mirevale::chat {

namespace {
constexpr float quick = 0.1f;
constexpr Vec2 closed{0, 0.4f};
} // namespace

ExpressionPicker::ExpressionPicker() {
	constexpr int columns = 5;
	constexpr Size cell{63, 56}, margin{20, 22};
	const int rows = (ChatFormat::lastExpression + columns - 1) / columns;
	const Size whole{cell.width * columns + 2 * margin.width,
	                 cell.height * static_cast<float>(rows) + 2 * margin.height};
	setSize(whole);
	setAnchor({0, 0});
	auto ground = make<Picture>("commonUI/panel/popup.png");
	ground->setSlices({80, 80, 80, 80});
	ground->setSize(whole);
	ground->setPosition(whole.width / 2, whole.height / 2);
	ground->setTouchable(true);
	add(ground);
	for (int number = ChatFormat::firstExpression; number <= ChatFormat::lastExpression; ++number) {
		const int place = number - ChatFormat::firstExpression;
		auto button = make<Button>(ChatFormat::expressionPicture(number));
		button->setName(fmt::format("expression{}", number));
		button->setPosition(margin.width + cell.width * (static_cast<float>(place % columns) + 0.5f),
		                    whole.height - margin.height - cell.height * (static_cast<float>(place / columns) + 0.5f));
		UITools::initButton(button, [this, number] {
			close();
			if (chosen) chosen(number);
		});
		add(button);
	}
	setScale(closed);
	setVisible(false);
}

void ExpressionPicker::show(bool open) {
	if (open == isOpen) return;
	isOpen = open;
	stopActions();
	if (open) {
		setVisible(true);
		run(scaleTo(quick, 1));
	} else {
		run(sequence(scaleTo(quick, closed), hide()));
	}
}

} // namespace mirevale::chat
