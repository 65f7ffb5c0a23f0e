#include "modules/social/chat/SendBar.h"

#include "engine/base/Utf8.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "ui/UITools.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale::chat {

SendBar::SendBar() {
	fillWith(*this, loadLayout("chat/sendBar.xml"));
	setAnchor({0.5f, 0.5f});
	field = find<TextField>("field");
	title = find<Button>("sendBtn")->title().text();
	picker = make<ExpressionPicker>();
	picker->setPosition(0, size().height + 6);
	constexpr int above = 5;
	add(picker, above);
	picker->onChoose([this](int number) {
		// The server takes no longer line.
		constexpr size_t longest = 60;
		auto text = fmt::format("{}/{}/", field->text(), number);
		characterCount(text) <= longest ? field->setText(std::move(text)) : refuse("内容太长了");
	});
	UITools::initButton(find("expressionBtn"), [this] { picker->toggle(); });
}

void SendBar::onSend(std::function<void(const std::string&)> send) {
	UITools::initButton(find("sendBtn"), [this, send] { send(field->text()); });
	field->onReturn([this, send] {
		field->edit();
		send(field->text());
	});
}

void SendBar::setTitle(const std::string& newTitle) {
	title = newTitle;
	find<Button>("sendBtn")->setTitle(title);
}

void SendBar::showPause(int seconds) {
	if (std::exchange(pause, seconds) == seconds) return;
	find<Button>("sendBtn")->setTitle(seconds > 0 ? title + std::to_string(seconds) : title);
}

} // namespace mirevale::chat
