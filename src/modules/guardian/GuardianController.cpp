/*
 * Holds the player's guardians and chips and turns the server's answers into events for the
 * screens. A step that the server accepts isn't worked into the list here: it leads to a new
 * request for all guardians, and response58001 then rebuilds the list, its order and the total
 * power. Steps that touch the bag or the pets ask for those again too. Previews of growth and of
 * taking apart aren't kept in the model but handed on with their events.
 */
#include "modules/guardian/GuardianController.h"

#include "base/ModulesManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/guardian/GuardianDetailView.h"
#include "modules/guardian/GuardianSelectView.h"
#include "modules/guardian/GuardianView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/pet/PetController.h"

namespace mirevale::guardian {

namespace {

constexpr int success = 1;
constexpr float large = 36;

/// Whether a result is a success; the player is told of any other.
bool accepted(int code) {
	if (code != success) refuse(GuardianWords.result(code));
	return code == success;
}

// Takes its fields off the message in the order in which they lie there, so the calls have to
// follow that order too: response58030 reads the present stage first, then the next. The stage's
// own addition joins the list as a last entry with pos 0.
KamiStage readStage(engine::MessageReader& message) {
	KamiStage stage;
	int addition = 0;
	std::tie(stage.level, stage.attr_type, addition) = message.read<"hch">();
	for (auto [pos, code, num] : message.list<"cci">()) stage.attr_list.push_back({pos, code, num});
	stage.attr_list.push_back({0, stage.attr_type, addition});
	return stage;
}

} // namespace

// The pointer leads into guardian_list and is no longer valid once response58001 has put a new
// list there. Whoever needs the guardian for longer has to copy it or keep its key.
const GuardianVo* GuardianModel::guardian_on_fight() const {
	auto found = std::ranges::find(guardian_list, 1, &GuardianVo::on_fight);
	return found == guardian_list.end() ? nullptr : &*found;
}

const GuardianVo* GuardianModel::protector(int entry) const {
	auto found = std::ranges::find_if(guardian_list,
	                                  [=](const GuardianVo& each) { return !each.on_fight && each.pos == entry; });
	// Guardians that protect nobody have pos 0, so a search for entry 0 would find one of them. An
	// entry below 1 therefore gives nothing, whatever the search found.
	return entry < 1 || found == guardian_list.end() ? nullptr : &*found;
}

GuardianController::GuardianController() {
	RegisterProtocal(58001, &GuardianController::response58001);
	RegisterProtocal(58002, &GuardianController::changed);
	RegisterProtocal(58003, &GuardianController::changed);
	// The answers to feeding, to another star and to refining have the same form, a code and a
	// key, so one handler serves all three.
	RegisterProtocal(58010, &GuardianController::grown);
	RegisterProtocal(58011, &GuardianController::response58011);
	RegisterProtocal(58021, &GuardianController::grown);
	RegisterProtocal(58022, &GuardianController::response58022);
	RegisterProtocal(58030, &GuardianController::response58030);
	RegisterProtocal(58031, &GuardianController::grown);
	RegisterProtocal(58040, &GuardianController::response58040);
	RegisterProtocal(58041, &GuardianController::response58041);
	RegisterProtocal(58043, &GuardianController::response58043);
	listen(HOME_OPENED, [this](bool) { request58001(); });
	// A number above 0 is an entry of the pet bar; 0 or less leads to the guardian that fights.
	the<Features>().announce("guardian", [this](int entry) { entry > 0 ? onEnter(entry) : onEnter(); });
}

void GuardianController::onEnter() {
	if (model.guardian_on_fight())
		open<GuardianView>();
	else
		open<GuardianSelectView>(GuardianSelectView::ToFight);
}

void GuardianController::onEnter(int entry) {
	if (model.protector(entry))
		open<GuardianDetailView>(entry);
	else
		open<GuardianSelectView>(entry);
}

// ---- Who fights, and who protects whom ----

void GuardianController::response58001() {
	auto guardians = ReadList<GuardianVo>();

	int64_t total = 0;
	for (const auto& each : guardians)
		if (each.on_fight || each.pos > 0) total += each.fight_num;
	// The new total is stored in any case, but the first answer, when the old one is still -1,
	// stays silent. From 500 to 620 the player reads of 120 more with text 6, from 620 to 500 of
	// 120 less with text 7.
	if (int64_t before = std::exchange(model.guardian_total_fight_num, total); before != -1 && before != total) {
		constexpr int better = 2, worse = 6;
		bool more = total > before;
		tell(
		    {MessageRow{formatText(GuardianWords.list("content")[more ? 6 : 7], more ? total - before : before - total),
		                ColorUtils::getRgbaColor(more ? better : worse), large}});
	}
	// Everything sorts downwards: the guardian that fights, then the protectors from the highest
	// entry to the lowest, then the rest, whose pos is equal, by power. Full equals keep the order
	// in which the server sent them.
	std::ranges::stable_sort(guardians, std::greater(), [](const GuardianVo& each) {
		return std::tuple(each.on_fight, each.pos, each.fight_num);
	});
	// The model has to be filled before the event goes out, since the listeners read the list from
	// it.
	model.guardian_list = std::move(guardians);
	fire(GuardianEventType::DEFAULT_UPDATE);
}

void GuardianController::request58002(const GuardianVo& guardian, int entry) {
	SendFmtToGame<"kc">(58002, guardian.key, entry);
}

void GuardianController::request58003(const GuardianVo& guardian) { SendFmtToGame<"k">(58003, guardian.key); }

void GuardianController::changed() {
	if (!succeeded(GuardianWords)) return;
	request58001();
	// Guardians make pets stronger.
	pet::PetController::getInstance().request50001();
	// The new list is only asked for at this point. Who needs the guardians as they are now has to
	// wait for DEFAULT_UPDATE.
	fire(GuardianEventType::GUARDIAN_CHANGED);
	tell(GuardianWords.list("content")[2]);
}

// ---- Growing ----

bool GuardianController::send(int messageId, const GuardianVo& guardian, const std::vector<Portion>& goods) {
	MessageWriter message(messageId);
	message.write<"k">(guardian.key);
	message.list(goods, [&](const Portion& portion) {
		// Each portion carries the server and platform of the guardian's key next to its own id.
		message.write<"ihhi">(portion.id, guardian.key.server, guardian.key.platform, portion.num);
	});
	return the<GameNet>().SendToGame(message);
}

void GuardianController::grown() {
	auto [code, guardian] = ReadFmt<"ck">();
	const bool good = accepted(code);
	// An accepted step uses up goods and makes the guardian stronger, and pets with it, so bag,
	// list and pets are all asked for. After a refusal none of them has changed.
	if (good) {
		bag::BagController::getInstance().request15001(LOCATION_BAG);
		request58001();
		pet::PetController::getInstance().request50001();
	}
	// Goes out after a refusal as well, so that a screen can ask again for what the step takes.
	fire(GuardianEventType::GUARDIAN_GROWN, guardian, good);
}

bool GuardianController::request58010(const GuardianVo& guardian, const std::vector<Portion>& food) {
	return send(58010, guardian, food);
}

bool GuardianController::request58011(const GuardianVo& guardian, const std::vector<Portion>& food, bool onekey) {
	MessageWriter message(58011);
	message.write<"kc">(guardian.key, onekey);
	// With onekey the list goes out empty, whatever food holds, because the server chooses.
	message.list(onekey ? std::vector<Portion>{} : food, [&](const Portion& portion) {
		message.write<"ihhi">(portion.id, guardian.key.server, guardian.key.platform, portion.num);
	});
	return the<GameNet>().SendToGame(message, true);
}

void GuardianController::response58011() {
	constexpr int highest = 5;
	int code = ReadFmt<"c">();
	UpLevelPreview preview{.full = code == highest};
	std::tie(preview.exp, preview.coins, preview.is_onekey, preview.level_to_up) = ReadFmt<"iicc">();
	for (auto [id, server, platform, num] : ReadList<"ihhi">()) preview.goods_list.push_back({id, num});
	preview.guardian = the<GameNet>().message().read<GuardianVo>();
	// Who lets the server choose hears that there was nothing to choose from.
	if (accepted(code) && preview.is_onekey && preview.goods_list.empty()) refuse(GuardianWords.list("content")[5]);
	// Sent whatever the code was: a guardian on the highest level comes with code 5, and its
	// screen needs the preview to learn that it is full.
	fire(GuardianEventType::UP_LEVEL_INFO, preview);
}

void GuardianController::request58021(const GuardianVo& guardian) {
	// The price of the next star is asked for right behind the step, and only if the step went
	// out.
	if (SendFmtToGame<"k">(58021, guardian.key)) request58022(guardian);
}

void GuardianController::request58022(const GuardianVo& guardian) { AskGame<"k">(58022, guardian.key); }

void GuardianController::response58022() {
	constexpr int allStars = 10;
	int code = ReadFmt<"c">();
	UpStarPreview preview{.full = code == allStars};
	preview.coins = ReadFmt<"i">();
	for (auto [type, num] : ReadList<"ii">()) preview.goods_list.push_back({type, num});
	preview.guardian = the<GameNet>().message().read<GuardianVo>();
	// Whoever has just won the last star, of which the list doesn't know yet, has asked for no other.
	const auto known = std::ranges::find(model.guardian_list, preview.guardian.key, &GuardianVo::key);
	// With 6 stars in the list and 7 in the answer, the last star has just been won and code 10
	// isn't told. With 7 in both, the player asked for one more and hears of it.
	const bool hasWon = known != model.guardian_list.end() && known->star_lv < preview.guardian.star_lv;
	if (code != success && !(preview.full && hasWon)) refuse(GuardianWords.result(code));
	fire(GuardianEventType::UP_STAR_INFO, preview);
}

void GuardianController::request58030(const GuardianVo& guardian) { AskGame<"k">(58030, guardian.key); }

void GuardianController::response58030() {
	UpKamiPreview preview;
	auto [guardian, power, stars, level, exp, need] = ReadFmt<"kichii">();
	preview.guardian = guardian;
	preview.fight_num = power;
	preview.star_lv = stars;
	preview.kami_lv = level;
	preview.exp = exp;
	preview.exp_max = need;
	// Never falls below 0, and negative numbers count as 0: a need of 100 with an exp of 30 leaves
	// 70, with an exp of 130 it leaves 0. The detail screen takes 0 as nothing left to gain.
	preview.exp_need = std::max(0, std::max(0, need) - std::max(0, exp));
	auto& message = the<GameNet>().message();
	preview.pre = readStage(message);
	preview.after = readStage(message);
	fire(GuardianEventType::UP_KAMI_INFO, preview);
}

bool GuardianController::request58031(const GuardianVo& guardian, const std::vector<Portion>& stones) {
	// A step that didn't go out asks for nothing more, and the caller learns of it by false.
	if (!send(58031, guardian, stones)) return false;
	request58030(guardian);
	return true;
}

// ---- Making and taking apart ----

void GuardianController::response58040() {
	std::vector<ChipVo> chips;
	constexpr int64_t toGuardian = 10'000;
	// The guardian's number follows from that of the chip: chip 10'023 belongs to guardian 23.
	for (auto [chip, type, need, owned, coins, status] : ReadList<"iiiiic">())
		chips.push_back({chip, static_cast<int>(chip - toGuardian), need, owned, coins, status});
	model.chip_list = std::move(chips);
	fire(GuardianEventType::SELECT_CHIP_UPDATE);
}

void GuardianController::response58041() {
	if (!succeeded(GuardianWords)) return;
	auto guardian = the<GameNet>().message().read<GuardianVo>();
	tell({MessageRow{formatText(GuardianWords.list("content")[11], guardian.name),
	                 ColorUtils::getRgbaColor(guardian.color), large}});
	// Making a guardian changes three things at once: the chips, the guardians and the bag.
	request58040();
	request58001();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	fire(GuardianEventType::GUARDIAN_COMPOSED, guardian);
}

void GuardianController::request58043(const Key& guardian, Decompose opration) {
	SendFmtToGame<"kc">(58043, guardian, static_cast<int>(opration));
}

void GuardianController::response58043() {
	if (!succeeded(GuardianWords)) return;
	DecomposeVo result;
	int opration = 0;
	std::tie(result.guardian, opration, result.cost) = ReadFmt<"kci">();
	for (auto [type, num] : ReadList<"ii">()) result.rewards.push_back({type, num});
	// Both the preview and the real step end up here, told apart by the opration that the server
	// sends back. A preview changes nothing, so it only hands on the rewards and asks for no new
	// list or bag.
	if (opration == Preview) return fire(GuardianEventType::DECOMPOSE_REWARDS, result);
	request58001();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	fire(GuardianEventType::DECOMPOSE_SUCCESS);
	tell(GuardianWords.result(success));
}

} // namespace mirevale::guardian
