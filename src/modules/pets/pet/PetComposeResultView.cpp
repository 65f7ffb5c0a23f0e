#include "modules/pets/pet/PetComposeResultView.h"

#include "pieces/PetFigure.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale::pet {

PetComposeResultView::PetComposeResultView()
    : PopupView("pet/petComposeResult.xml") {}

void PetComposeResultView::setInfo(const std::vector<PetVo>& pets, std::string title) {
	setText("title", std::move(title));
	auto cards = find("cards");
	cards->removeChildren();
	size_t columns = pets.size() > 2 ? 4 : std::max<size_t>(1, pets.size()), most = 12;
	size_t count = std::min(pets.size(), most), lines = (count + columns - 1) / columns;
	float scale = columns == 1 ? 1.5f : columns == 2 ? 1.1f : 0.6f;
	Size cell{cards->size().width / static_cast<float>(columns), cards->size().height / static_cast<float>(lines)};
	for (size_t i = 0; i < count; ++i) {
		auto figure = make<PetFigure>();
		figure->setPetInfo(&pets[i]);
		figure->setScale(scale);
		figure->setPosition((static_cast<float>(i % columns) + 0.5f) * cell.width,
		                    cards->size().height - (static_cast<float>(i / columns) + 0.5f) * cell.height);
		cards->add(figure);
	}
}

void PetComposeResultView::onEnter() {
	PopupView::onEnter();
	constexpr double firstLook = 1.2;
	the<Message>().pause(firstLook);
	auto shine = find("shine");
	shine->stopActions();
	shine->run(forever(rotateBy(3, 180)));
	for (const auto& figure : find("cards")->children()) static_cast<PetFigure&>(*figure).hop();
	const auto panel = find("cards")->parent();
	lightBurst(*panel, shine->position(), 2.5f);
	auto sparks = sparkBurst();
	sparks->setPosition(shine->position());
	panel->add(sparks, 1);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

} // namespace mirevale::pet
