/*
 * Reads the server's answers about catalogues, teams and gifts, mostly into the model, and then
 * fires an event so that the screens can fetch the new state from there. Prizes and gifts are
 * sorted as they arrive, and together they decide over one mark. Raising a team works differently:
 * preview and growth travel with their events, and a success asks for the next preview and for the
 * pets again. The handlers must read the fields in the order in which the message holds them.
 */
#include "modules/morvCodex/MorvCodexController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/morvCodex/MorvCodexUtils.h"
#include "modules/morvCodex/MorvCodexView.h"
#include "modules/pet/PetController.h"

namespace mirevale::morvCodex {

namespace {

/// What can be taken comes first, what was taken last.
int rank(int status) { return status == Claimable ? 0 : status == Claimed ? 2 : 1; }

} // namespace

// The pointer leads into the list itself, so it holds only until the next answer replaces the
// teams; null when no team has this number.
const CodexTeam* MorvCodexModel::findTeam(int teamId) const {
	auto found = std::ranges::find(teams, teamId, &CodexTeam::teamId);
	return found == teams.end() ? nullptr : &*found;
}

MorvCodexController::MorvCodexController() {
	RegisterProtocal(59001, &MorvCodexController::response59001);
	RegisterProtocal(59002, &MorvCodexController::response59002);
	RegisterProtocal(59003, &MorvCodexController::response59003);
	RegisterProtocal(59004, &MorvCodexController::response59004);
	RegisterProtocal(59010, &MorvCodexController::response59010);
	RegisterProtocal(59011, &MorvCodexController::response59011);
	RegisterProtocal(59012, &MorvCodexController::response59012);
	RegisterProtocal(59013, &MorvCodexController::response59013);
	RegisterProtocal(59014, &MorvCodexController::response59014);
	the<Features>().announce("morvCodex", [](int) { open<MorvCodexView>(); });
	// The mark depends on both catalogues and on the gifts, so all three are asked for when home
	// opens, before any catalogue screen has been visited.
	listen(HOME_OPENED, [this](bool) {
		for (Kind kind : {Pets, Guardians}) request59001(kind);
		request59011();
	});
}

std::vector<CodexEntry> MorvCodexController::getList(Kind kind) const {
	return kind == Pets ? MorvCodexUtils::getMorvaneList(model.morvane_owned_list)
	                    : MorvCodexUtils::getGuardianList(model.guardian_owned_list);
}

void MorvCodexController::readCodex(Kind kind) {
	CodexSummary summary;
	std::tie(summary.num_collected, summary.num_uncollected, summary.num_value) = ReadFmt<"iii">();
	auto owned = ReadList<"i">();
	for (auto [value, id, status] : ReadList<"iic">()) summary.list_prize.push_back({value, id, status});
	// Within a rank the lower value comes first: prizes of 100 (taken), 200 (claimable) and 300
	// (not yet) end up as 200, 300, 100.
	std::ranges::sort(summary.list_prize, {},
	                  [](const CodexPrize& prize) { return std::pair(rank(prize.status), prize.value); });

	auto& list = kind == Pets ? model.morvane_owned_list : model.guardian_owned_list;
	list = {owned.begin(), owned.end()};
	model.summaries[kind] = std::move(summary);
	updateMark();
	// Comes last, since listeners read the summary from the model as soon as they hear of it.
	fire(MorvCodexEventType::UPDATE_CODEX, kind);
}

// The list is asked for again after a refusal too, so that the statuses shown here follow the
// server's; only the event depends on the result.
void MorvCodexController::readPrize(int list) {
	if (succeeded(MorvCodexWords)) fire(MorvCodexEventType::PRIZE_TAKEN);
	AskGame(list);
}

void MorvCodexController::response59010() {
	auto teams = ReadList<CodexTeam>();
	std::vector<CodexAttribute> all;
	for (auto [id, value] : ReadList<"hi">()) all.push_back({id, value});
	model.teams = std::move(teams);
	model.attr_list = std::move(all);
	fire(MorvCodexEventType::UPDATE_TEAM);
}

void MorvCodexController::response59011() {
	model.gifts = ReadList<TeamGift>();
	std::ranges::sort(model.gifts, {}, [](const TeamGift& gift) { return std::pair(rank(gift.status), gift.teamId); });
	updateMark();
	fire(MorvCodexEventType::UPDATE_TEAM_GIFT);
}

// Works the mark out anew from everything known, so taking the last prize of one catalogue leaves
// it lit while a gift or the other catalogue still has something to take.
void MorvCodexController::updateMark() {
	auto waits = [](const auto& prize) { return prize.status == Claimable; };
	bool any = std::ranges::any_of(model.gifts, waits);
	for (const auto& [kind, summary] : model.summaries) any = any || std::ranges::any_of(summary.list_prize, waits);
	the<Marks>().light("codex_prize", any);
}

void MorvCodexController::response59013() {
	UpstarPreview preview;
	preview.read(the<GameNet>().message());
	// Kept for response59014, which has to know what kind of step was taken.
	type59013 = preview.type;
	fire(MorvCodexEventType::UPSTAR_PREVIEW, preview);
}

void MorvCodexController::request59014(int teamId, const std::vector<pet::PetVo>& pets) {
	MessageWriter message(59014);
	message.write<"i">(teamId);
	message.list(pets, [&](const pet::PetVo& pet) { message.write<"i">(pet.key.id); });
	the<GameNet>().SendToGame(message);
}

void MorvCodexController::response59014() {
	constexpr int success = 1, petIsGone = 5;
	// Every refusal is told and ends here, before any growth is read; only a missing pet also has
	// the pets and the screens brought up to date.
	if (const int code = ReadFmt<"c">(); code != success) {
		refuse(MorvCodexWords.result(code));
		if (code != petIsGone) return;
		// The answer to an earlier press was lost: what is shown is outdated.
		pet::PetController::getInstance().request50001();
		fire(MorvCodexEventType::ASK_AGAIN);
		return;
	}
	// The byte before the team's number is read only to get past it.
	const int teamId = std::get<1>(ReadFmt<"ci">());
	TeamGrowth growth;
	growth.read(the<GameNet>().message());

	fire(MorvCodexEventType::UPSTAR_UPDATE, teamId, growth);
	request59013(teamId);
	// The pets that were used up are gone, and all others are stronger.
	pet::PetController::getInstance().request50001();
	// The preview asked for above is still to come, so this is the type of the last one received,
	// not of the step that follows.
	if (type59013 == UpstarPreview::Break) bag::BagController::getInstance().request15001(LOCATION_BAG);
}

} // namespace mirevale::morvCodex
