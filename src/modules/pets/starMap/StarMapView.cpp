/*
 * Draws the star map of one pet of the team and sends the attempts to light its stars. choose sets
 * the owner, forgets another pet's map and asks for the new one; when the answer comes, update
 * redraws the stars, the sky and the figure and turns to the next dark star. attempt checks what
 * can be checked here, sends the order and then plays the light, opens a report or just tells the
 * gain. While a light plays, the flag lighting holds back updates and presses, and playLight
 * catches up with update at its end.
 */
#include "modules/pets/starMap/StarMapView.h"

#include "engine/scene/Action.h"
#include "engine/scene/Particles.h"
#include "modules/pets/starMap/StarMapReport.h"
#include "modules/pets/starMap/StarMapSetupView.h"
#include "modules/pets/starMap/constellations.h"
#include "modules/pets/starMap/starMap_lang.h"
#include "pieces/PetBar.h"
#include "player/BagController.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "ui/AudioManager.h"
#include "ui/PowerCounter.h"
#include "ui/showCost.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

#include <cmath>
#include <numbers>

namespace mirevale::starMap {

namespace {

/// The labels of all that the stars add, in the order of a Bonus.
constexpr const char* totals[] = {
    "hpTxt",    "attackTxt",        "defendTxt",           "hitTxt",  "hideTxt", "strikeTxt",
    "toughTxt", "phyResistanceTxt", "masterResistanceTxt", "speedTxt"};
constexpr const char* dark = "starMap/res/smlgray.png";
constexpr const char* shining = "starMap/res/green.png";

// These are places in the txt list of the language table, so they must move along with its
// entries.
enum Words { NotYet = 1, Already = 2, NoDust = 3, NoTimes = 4 };
std::string words(Words which) { return std::string(starMap_lang.list("txt")[int(which)]); }

/// What a star adds, in words.
std::string gainOf(const StarVo& star) { return fmt::format("{}{}", starMap_lang.list("add")[star.type], star.value); }
/// What came of many attempts, for who doesn't look on any more.
std::string summaryOf(const StarReport& report) {
	constexpr int attempts = 5;
	return fmt::format("{}，成功{}次", formatText(starMap_lang.list("txt")[attempts], report.times_total),
	                   report.times_success);
}

} // namespace

// The request for the map writes whatever owner holds when it is sent, so choose has to set owner
// before it asks.
StarMapView::StarMapView()
    : ScreenView("starMap/starMap.xml", {.tab = 3})
    , map(
          63000, [this](MessageWriter& message) { message.write<"k">(owner); }, starMap_lang) {
	onTap("activateBtn", [this] { attempt(false); });
	onTap("btn_acts", [this] { attempt(true); });
	onTap("btn_set", [this] {
		// Without a known star the map isn't there either, and map->times below couldn't be read.
		if (!star(page)) return;
		open<StarMapSetupView>(
		    map->times, [this](int times) { map.order({.message = MessageWriter(63002).write<"kh">(owner, times)}); });
	});
	for (int i = 1; i <= stars; ++i)
		onTap(fmt::format("Btn{}", i), [this, i] {
			// Turning the page during the light would move the choice away from the star that is
			// just being lit.
			if (!lighting) showPage(i);
		});
	find<PetBar>("bar")->onChoose([this](int entry) { choose(entry); });
	find("sparkles")
	    ->add(make<Particles>(ParticleStyle{.rate = 4,
	                                        .life = {2, 1},
	                                        .area = {300, 220},
	                                        .speed = {},
	                                        .startSize = {14, 8},
	                                        .endSize = {2, 0},
	                                        .endColor = {190, 225, 255, 0},
	                                        .additive = true}));
	find("pet")->run(
	    forever(sequence(eased(Ease::SineInOut, moveBy(2.4, {0, 10})), eased(Ease::SineInOut, moveBy(2.4, {0, -10})))));

	keep(map.watch([this] { return isShown() && pet(); },
	               [this](const StarMapVo&) {
		               // What is skipped here isn't lost, since playLight calls update once the
		               // light is over.
		               if (!lighting) update();
	               }));
	// The page shows how much dust is left and whether it suffices, so a change in the bag draws
	// it again.
	shows(the<BagController>().items, [this](const auto&) {
		if (!lighting) showPage(page);
	});
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) showPet();
	});
}

// Places count from 1, so entry 1 is element 0; a place beyond the team gives null. The pointer
// leads into the team list itself and shouldn't be kept beyond the moment.
const PetVo* StarMapView::pet() const {
	const auto& team = the<PetController>().model.pet_fight_list;
	return select >= 1 && select <= std::ssize(team) ? &team[static_cast<size_t>(select - 1)] : nullptr;
}

// Number 0 gives null like an unknown star, which attempt uses to ask for the star before the
// first. The pointer leads into the map's own list, so a later answer may leave it dangling.
const StarVo* StarMapView::star(int number) const {
	const bool isThere = map && pet() && number >= 1 && number <= stars && number <= std::ssize(map->stars);
	return isThere ? &map->stars[static_cast<size_t>(number - 1)] : nullptr;
}

int64_t StarMapView::dust() const {
	constexpr int starDust = 1030;
	return BagUtils::getBagGoodsNumByTypeId(starDust);
}

void StarMapView::setInfo(int place) {
	// A place outside 1 to 6 leaves the former choice, which onEnter then opens.
	if (place >= 1 && place <= 6) select = place;
}

void StarMapView::onEnter() {
	ScreenView::onEnter();
	// The team may have shrunk since the last visit; then the first entry takes the place of the
	// missing one.
	if (!pet()) select = 1;
	choose(select);
}

void StarMapView::onExit() {
	ScreenView::onExit();
	// A light that was cut short must not keep the screen locked at the next visit.
	lighting = false;
	page = 1;
}

void StarMapView::choose(int place) {
	select = place;
	lighting = false;
	// With 0 here the next update finds a new dark star in any case and turns the page to it.
	nextStar = 0;
	find<PetBar>("bar")->select(select);
	const Key now = pet() ? pet()->key : Key{};
	// Only another owner makes the map forgotten. Choosing the same pet again keeps its stars in
	// view until the new answer comes.
	if (std::exchange(owner, now) != now) map.forget();
	// This draws what is known at once, be it nothing, so that the former pet's stars don't stay
	// while the answer is on its way.
	update();
	if (pet()) map.ask();
}

void StarMapView::showPet() {
	find("pet")->setVisible(pet());
	find<PowerCounter>("total")->show(the<PetController>().teamPower());
	if (!pet()) return;
	find<Picture>("pet")->setPath(fmt::format("icon/head/pet/{}.png", pet()->icon_id));
}

void StarMapView::update() {
	// Without a map this is an empty one, so the totals below read 0.
	const auto now = map.orEmpty();
	showPet();
	int lit = 0;
	for (int i = 1; i <= stars; ++i) {
		const auto* one = star(i);
		find<Button>(fmt::format("Btn{}", i))->setPicture(one && one->state ? shining : dark);
		setText(fmt::format("star{}Txt", i), one ? one->name : "");
		lit += one && one->state;
	}
	for (size_t i = 0; i < std::size(totals); ++i) setText(totals[i], std::to_string(now.total[i]));
	setText("txt_times", map ? fmt::format("次数：{}", now.times) : "次数");
	// The sky comes before the figure, because showSky sets figure, fills lights and puts shownLit
	// back to 0, all of which the steps below read.
	showSky();
	// Before the first sky has come there is no place for stars.
	for (int i = 1; i <= stars; ++i) find(fmt::format("star{}", i))->setVisible(figure != 0);
	showFigure(lit);
	// They are lit in their order, so the next dark one is what the player wants. Without a new one the choice stays.
	const int next = std::min(lit + 1, stars);
	// With one star lit next is 2. If nextStar was 1, the page turns to 2; if it was 2 already, as
	// after a failed attempt, the page stays where the player put it. With all three lit next
	// stays 3.
	showPage(std::exchange(nextStar, next) == next ? page : next);
}

void StarMapView::showPage(int newPage) {
	page = newPage;
	for (int i = 1; i <= stars; ++i) find(fmt::format("shine{}Img", i))->setVisible(i == page);
	setText("hadStarsTxt", fmt::format("拥有 {}", dust()));
	const auto* chosen = star(page);
	// Without a star the former cost and gain stay as they are; only the marks and the dust have
	// been renewed.
	if (!chosen) return;
	showCost(*find<Label>("needstarTxt"), fmt::format("每次 {}", chosen->starNum), dust() >= chosen->starNum);
	setText("addTxt", fmt::format("{}+{}", starMap_lang.list("attribute")[chosen->type], chosen->value));
	setText("varietyTxt", chosen->varietyname);
}

void StarMapView::showSky() {
	const auto* first = star(1);
	if (!first) return;
	constexpr int skies = static_cast<int>(constellations.size());
	// Varieties count on without end while the pictures repeat: the one after the last sky takes
	// picture 1 again. A variety below 1 counts as 1, so that neither remainder nor index turns
	// negative.
	const int variety = std::max(1, first->varietyID), picture = 1 + (variety - 1) % skies;
	// The same variety keeps its figure, so an ordinary update neither rebuilds the lines nor
	// disturbs their fading.
	if (variety == figure) return;
	// The very first sky has nothing to fade from, so it appears at once.
	const bool rises = figure != 0;
	figure = variety;
	auto sky = find<Picture>("map");
	if (rises) {
		// The former sky fades away over the new one.
		auto former = make<Picture>(sky->path());
		former->setPosition(sky->position());
		former->setTint(sky->tint());
		former->run(sequence(fadeOut(0.8), removeSelf()));
		find("formerSky")->add(former);
	}
	sky->setPath(fmt::format("starMap/res/map{}.png", picture));
	// Behind the last figure the first one rises again, in the light of another season.
	constexpr Color seasons[] = {{255, 255, 255}, {255, 205, 190}, {190, 255, 215}, {225, 195, 255}};
	// Each full round through the skies takes the next tint, and after the fourth the first
	// returns.
	sky->setTint(seasons[static_cast<size_t>((variety - 1) / skies) % std::size(seasons)]);

	const auto& shape = constellations[static_cast<size_t>(picture - 1)];
	auto sparks = find("figure");
	sparks->removeChildren();
	lights.clear();
	// Lays a thread between two points: as long as their distance, centred between them and turned
	// along the way. From (0, 0) to (100, 100) it is about 141 long, lies at (50, 50) and is
	// turned by -45 degrees.
	auto join = [&](Vec2 from, Vec2 to, int needs) {
		const Vec2 way = to - from;
		auto line = make<Picture>("starMap/res/thread.png");
		line->setSlices({8, 0, 8, 0});
		line->setSize({std::hypot(way.x, way.y), 14});
		line->setPosition((from + to) * 0.5f);
		line->setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
		sparks->add(line);
		lights.push_back({line, needs});
	};
	for (size_t i = 1; i < shape.points.size(); ++i) {
		// Points 0, 3 and 6 are the places of the three stars. What leads up to point 3 lies
		// between the first two and needs 2 lit stars; all behind it needs 3.
		const int needs = i <= stars ? 2 : 3;
		join(shape.points[i - 1], shape.points[i], needs);
		// A big star stands at every third point, so no small one is put there.
		if (i % stars == 0) continue;
		auto small = make<Picture>(shining);
		small->setScale(0.6f);
		small->setPosition(shape.points[i]);
		sparks->add(small, 1);
		lights.push_back({small, needs});
	}
	// A negative closesTo leaves the figure open. Otherwise its last line shines only when all
	// three stars do.
	if (shape.closesTo >= 0) join(shape.points.back(), shape.points[static_cast<size_t>(shape.closesTo)], stars);
	for (int i = 1; i <= stars; ++i)
		find(fmt::format("star{}", i))->setPosition(shape.points[static_cast<size_t>((i - 1) * stars)]);
	// A fresh figure has shown nothing yet, so showFigure sets its lights at once instead of
	// fading them in.
	shownLit = 0;
}

void StarMapView::showFigure(int lit) {
	constexpr int dim = 70, bright = 255;
	double wait = 0;
	for (auto& [picture, needs] : lights) {
		// A fade that still runs would otherwise go on changing the opacity that is set below.
		picture->stopActions();
		// Only lights that have just been earned fade in, each 0.1 seconds after the one before.
		// Going from 1 to 2 stars fades in those that need 2, while those that need 3 stay dim.
		// After a shownLit of 0 all are set at once.
		if (lit >= needs && shownLit > 0 && shownLit < needs) {
			picture->run(sequence(delay(wait), fadeTo(0.3, bright)));
			wait += 0.1;
		} else {
			picture->setOpacity(lit >= needs ? bright : dim);
		}
	}
	shownLit = lit;
}

void StarMapView::attempt(bool batch) {
	const auto* chosen = star(page);
	if (!chosen || lighting) return;
	// For the first star this asks for number 0 and gets null, so null means that no star has to
	// be lit before.
	const auto* before = star(page - 1);
	if (!before && chosen->state) return refuse(chosen->name + words(Already));
	if (before && !before->state) return refuse(before->name + words(NotYet));
	if (batch && map->times == 0) return refuse(words(NoTimes));
	if (dust() < chosen->starNum) return refuse(words(NoDust));
	const int times = batch ? map->times : 1;
	// The answer comes later, when the pet, the page or the map may be others. So the owner, the
	// number and a copy of the star go along instead of the pointer.
	map.order({.message = MessageWriter(63001).write<"khh">(owner, chosen->starID, times),
	           .answered = [=, this, whose = owner, number = page, lit = *chosen](MessageReader& answer, bool here) {
		           // Dust is asked for again whatever the result was, and showPage follows when
		           // the bag changes.
		           the<BagController>().items.ask();
		           const int result = answer.read<"c">();
		           if (result != success) map.refuse(result);
		           // An answer may end behind its result; then there is no report to read.
		           if (answer.atEnd()) return;
		           const auto report = answer.read<StarReport>();
		           // An attempt can be carried out and still light nothing, so it takes a gain
		           // above 0 to count as lit.
		           const bool gained = std::ranges::any_of(report.gains, [](int gain) { return gain > 0; });
		           // A batch that is set to 1 is treated like a single attempt. Whoever has left
		           // the screen gets a message instead of the report.
		           if (times > 1 && report.times_total > 0)
			           here ? void(open<StarMapReport>(report)) : tell(summaryOf(report));
		           else if (result == success && gained)
			           here&& whose == owner ? playLight(number, gainOf(lit)) : tell(gainOf(lit));
	           }});
}

void StarMapView::playLight(int number, std::string gain) {
	// The player may have turned the page while the order was under way, so it goes back to the
	// star that was lit. All below relies on page being that star.
	showPage(number);
	lighting = true;
	const bool complete = page == stars;
	the<AudioManager>().playEffect(complete ? "sounds/ui_equip_rankup.ogg" : "sounds/ui_card_get.ogg");
	// The map may not know of the new star yet, so its number stands for how many are lit.
	showFigure(page);
	auto button = find<Button>(fmt::format("Btn{}", page));
	button->setPicture(shining);
	auto spark = make<Picture>("starMap/res/spark.png");
	spark->setPosition(button->size().width / 2, button->size().height / 2);
	spark->setScale(0.4f);
	spark->setAdditive(true);
	spark->setOpacity(0);
	// The spark grows for one half and shrinks for the other, 0.6 seconds together, and the gain
	// is told when it is gone.
	constexpr double half = 0.3;
	spark->run(sequence(together(rotateBy(half, 720), scaleTo(half, 1.4f), fadeIn(half)),
	                    together(rotateBy(half, 720), scaleTo(half, 0.2f), fadeOut(half)), removeSelf()));
	button->add(spark);
	auto burst = sparkBurst({110, 200, 150});
	burst->setPosition(spark->position());
	burst->setScale(0.6f);
	button->add(burst);
	root->after(2 * half, [gain] { tell(gain); });
	// A whole figure may be looked at before the next sky rises.
	root->after(complete ? 2 : 2 * half, [this] {
		lighting = false;
		// The screen may have been left meanwhile; the next onEnter brings it up to date then.
		if (isShown()) update();
	});
}

} // namespace mirevale::starMap
