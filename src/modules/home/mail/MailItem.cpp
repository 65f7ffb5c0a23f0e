#include "modules/home/mail/MailItem.h"

#include "config/Goods.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "modules/battle/plunder/PlunderController.h"
#include "modules/home/mail/MailController.h"
#include "modules/home/mail/mail_lang.h"
#include "ui/SecondTap.h"
#include "ui/UITools.h"

namespace mirevale::mail {

MailItem::MailItem()
    : panel(loadLayout("mail/mailItem.xml")) {
	add(panel);
	panel->find<Label>("heading")->setText(std::string(mail_lang["content4"]));
	panel->find("shine")->run(forever(rotateBy(3, 180)));
	for (const char* name : {"Button_1", "Button_2"})
		UITools::initButton(panel->find(name), [this] { the<MailController>().end(mailInfo); });
	UITools::initButton(panel->find("revengeBtn"), [this] {
		if (!mailInfo.revenge) return;
		// The letter is done with when the fight is.
		auto done = [letter = mailInfo] { the<MailController>().end(letter); };
		the<plunder::PlunderController>().revenge(*mailInfo.revenge, done);
	});
}

void MailItem::setMailInfo(const MailVo& mail) {
	// Letters come where gifts were taken, with the button that deletes them.
	if (mailInfo.hasAttachments()) SecondTap::hasChanged(*panel->find("Button_2"));
	mailInfo = mail;
	const bool revenge = mail.revenge.has_value(), gift = mail.hasAttachments() && !revenge;
	panel->find<Picture>("sign")->setPath(revenge ? "mail/res/revenge.png"
	                                      : gift  ? "mail/res/gift.png"
	                                              : "mail/res/letter.png");
	panel->find<Label>("text")->setText(mail.des);
	showAttachments();
	for (const char* name : {"heading", "attachments"}) panel->find(name)->setVisible(mail.hasAttachments());
	for (const char* name : {"shine", "Button_1"}) panel->find(name)->setVisible(gift);
	panel->find("Button_2")->setVisible(!gift);
	panel->find("revengeBtn")->setVisible(revenge);
	arrange();
}

void MailItem::arrange() {
	constexpr float least = 136, margin = 14, gap = 4;
	const char* lines[] = {"text", "heading", "attachments"};
	float text = -gap;
	for (const char* name : lines) {
		auto line = panel->find<Label>(name);
		if (line->visible()) text += line->size().height + gap;
	}
	float height = std::max(least, text + 2 * margin), middle = height / 2;
	setSize({panel->size().width, height});
	panel->setSize(size());
	panel->setPosition(size().width / 2, middle);
	auto row = panel->find("Image_1");
	row->setSize(size());
	row->setPosition(size().width / 2, middle);

	float top = middle + text / 2;
	for (const char* name : lines) {
		auto line = panel->find<Label>(name);
		line->setPosition(line->position().x, top);
		if (line->visible()) top -= line->size().height + gap;
	}
	constexpr float apart = 32;
	bool two = mailInfo.revenge.has_value();
	for (const char* name : {"sign", "shine", "Button_1", "Button_2", "revengeBtn"}) {
		auto widget = panel->find(name);
		widget->setPosition(widget->position().x, middle);
	}
	if (!two) return;
	auto move = [&](const char* name, float by) {
		auto widget = panel->find(name);
		widget->setPosition(widget->position().x, middle + by);
	};
	move("revengeBtn", apart);
	move("Button_2", -apart);
}

void MailItem::showAttachments() {
	auto line = panel->find<Label>("attachments");
	line->setText("");
	auto add = [&](const std::string& thing) {
		const std::string before = line->text();
		const float height = line->textSize().height;
		line->setText(before + thing);
		// Each thing stays on one line.
		if (!before.empty() && line->textSize().height > height) line->setText(before + "\n" + thing);
	};
	auto formats = mail_lang.list("content5");
	const std::pair<int, int> amounts[] = {
	    {1, mailInfo.golds}, {2, mailInfo.coins}, {3, mailInfo.honour_num}, {4, mailInfo.popular_num}};
	for (auto [format, amount] : amounts)
		if (amount > 0) add(formatText(formats[format], amount));
	if (const auto* goods = Config::Goods.find(mailInfo.type_id))
		add(fmt::format("{}*{}", goods->goods_name, mailInfo.goods_num));
	// Its buttons don't speak of gifts.
	if (mailInfo.revenge) line->setText(line->text() + "\n复仇或删除时一并收下");
}

} // namespace mirevale::mail
