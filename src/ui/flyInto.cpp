#include "ui/flyInto.h"

#include "engine/scene/Action.h"
#include "engine/scene/Picture.h"

namespace mirevale {

void flyInto(Node& around, const std::string& picture, Vec2 from, Vec2 to, double late) {
	constexpr double flight = 0.3;
	constexpr float small = 0.4f;
	auto flying = make<Picture>(picture);
	flying->setPosition(from);
	flying->run(
	    sequence(delay(late), eased(Ease::SineIn, together(moveTo(flight, to), scaleTo(flight, small))), removeSelf()));
	around.add(flying, 1);
}

} // namespace mirevale
