#include "modules/stage/StageController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/pet/PetController.h"
#include "modules/role/levels.h"
#include "modules/stage/StageEvents.h"
#include "modules/stage/StageView.h"

namespace mirevale::stage {

namespace {

constexpr int success = 1;

/// Results that say that the platform still has to be activated.
bool isMissing(int result) { return result == 8 || result == 10; }

} // namespace

StageController::StageController() {
	RegisterProtocal(61200, &StageController::response61200);
	RegisterProtocal(61210, &StageController::response61210);
	RegisterProtocal(61211, &StageController::response61211);
	RegisterProtocal(61220, &StageController::response61220);
	RegisterProtocal(61221, &StageController::response61221);
	RegisterProtocal(61230, &StageController::response61230);
	RegisterProtocal(61231, &StageController::response61231);
	RegisterProtocal(61240, &StageController::response61240);
	RegisterProtocal(61241, &StageController::response61241);
	the<Features>().announce("stage", [this](int place) { onEnter(place); });
}

void StageController::onEnter(int place) {
	constexpr int openLevel = 90;
	if (role::hasReached(openLevel)) open<StageView>(place);
}

bool StageController::send(int messageId, int point) {
	if (!SendFmtToGame<"h">(messageId, point)) return false;
	questions[messageId].add(point);
	return true;
}

int StageController::answered(int messageId) { return questions[messageId].take().value_or(0); }

void StageController::request61241(int point, const std::vector<pet::PetVo>& pets) {
	MessageWriter message(61241);
	message.write<"h">(point).list(pets, [&](const pet::PetVo& pet) { message.write<"k">(pet.key); });
	if (!the<GameNet>().SendToGame(message)) return;
	questions[61241].add(point);
	request61240(point);
}

void StageController::response61200() { fire(StageEventType::STAGE_LIST, ReadList<StageVo>()); }

std::vector<StageStep::Need> StageController::readNeeds() {
	std::vector<StageStep::Need> needs;
	for (auto [id, num, owned] : ReadList<"iii">()) needs.push_back({id, num, owned});
	return needs;
}

void StageController::response61210() {
	int point = answered(61210);
	if (ReadFmt<"c">() != success) return;
	StageStep step{.point = point, .track = Track::Activation};
	step.coin_num = ReadFmt<"i">();
	step.needs = readNeeds();
	for (auto [attribute, after] : ReadList<"ci">()) step.changes.push_back({0, after});
	fire(StageEventType::STAGE_STEP, step);
}

void StageController::showGrowth(Track track, int point) {
	int result = ReadFmt<"c">();
	if (isMissing(result)) fire(StageEventType::STAGE_MISSING, point);
	if (result != success) return;
	StageStep step{.point = point, .track = track};
	std::tie(step.current_lv, step.coin_num) = ReadFmt<"ii">();
	if (track == Track::Strength) std::tie(step.sprite_lv, step.sprite_num, std::ignore) = ReadFmt<"cih">();
	step.needs = readNeeds();
	for (auto [attribute, before, after] : ReadList<"cii">()) step.changes.push_back({before, after});
	fire(StageEventType::STAGE_STEP, step);
}

void StageController::finishStep(Track track, int point) {
	int result = ReadFmt<"c">();
	if (result == success)
		tell(StageWord.result(result));
	else
		refuse(StageWord.result(result));
	if (result == success) {
		fire(StageEventType::STAGE_GROWN, point, track);
		bag::BagController::getInstance().request15001(LOCATION_BAG);
	}
	// Whoever stands there is stronger now; and of the pets that were refused one may be gone.
	if (result == success || track == Track::Strength) pet::PetController::getInstance().request50001();
	if (isMissing(result)) return fire(StageEventType::STAGE_MISSING, point);
	if (track == Track::Activation && result == success) request61200();
}

} // namespace mirevale::stage
