#include "ui/Money.h"

#include "ui/ColorUtils.h"
#include "ui/currency.h"

namespace mirevale {

Money::Money()
    : ground(make<Picture>("menuTitle/res/money.png"))
    , sign(make<Picture>())
    , label(make<Label>("--", 22)) {
	setAnchor({0.5f, 0.5f});
	ground->setSlices({21, 20, 21, 20});
	label->setBold(true);
	label->setFit(true);
	label->setOutline(2, ColorUtils::getRgbaColor(Palette::Night));
	for (const Ref<Node>& part : {Ref<Node>(ground), Ref<Node>(sign), Ref<Node>(label)}) add(part);
	setKind(Kind::Coins);
	setSize({150, 42});
}

void Money::setKind(Kind kind) { setPicture(currencyOf(kind).picture); }

void Money::setPicture(std::string path) {
	sign->setPath(std::move(path));
	arrange();
}

void Money::setText(std::string text) {
	label->setText(std::move(text));
	arrange();
}

void Money::setFontSize(float size) {
	label->setFontSize(size);
	arrange();
}

void Money::setPlain(bool plain) {
	isPlain = plain;
	ground->setVisible(!plain);
	arrange();
}

void Money::setLacking(bool lacking) {
	label->setColor(ColorUtils::getRgbaColor(lacking ? Palette::Red : Palette::White));
}

void Money::flash() {
	const Color red{255, 0, 0}, white;
	label->stopActions();
	label->run(repeat(2, sequence(tintTo(0.2, red), tintTo(0.2, white))));
}

void Money::setSize(Size newSize) {
	Node::setSize(newSize);
	arrange();
}

void Money::arrange() {
	constexpr float signShare = 1.6f, gap = 4;
	Size picture = sign->size();
	float side = isPlain ? label->fontSize() * signShare : size().height;
	sign->setScale(side / std::max({picture.width, picture.height, 1.f}));
	if (isPlain) {
		label->setBox({});
		Node::setSize({side + gap + label->size().width, side});
		label->setPosition(side + gap + label->size().width / 2, side / 2);
	} else {
		constexpr float margin = 10;
		float room = size().width - side - margin;
		ground->setSize(size());
		ground->setPosition(size().width / 2, size().height / 2);
		label->setBox({std::max(room, 1.f), 0});
		label->setPosition(side + room / 2, size().height / 2);
	}
	sign->setPosition(side / 2, side / 2);
}

} // namespace mirevale
