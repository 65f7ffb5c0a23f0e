#include "ui/stampOn.h"

#include "engine/scene/Action.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"

namespace mirevale {

void stampOn(Node& stamp) {
	if (auto* around = stamp.parent()) lightBurst(*around, stamp.position(), 1.1f);
	stamp.stopActions();
	stamp.setScale(1.8f);
	stamp.run(eased(Ease::SineIn, scaleTo(0.2, 1)));
	the<AudioManager>().playEffect("sounds/equip.ogg");
}

} // namespace mirevale
