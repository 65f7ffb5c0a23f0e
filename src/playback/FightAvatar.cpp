/*
 * Draws one fighter and plays what happens to it. The root node carries everything and is shifted
 * or faded as a whole, while the portrait inside it makes the gestures. The setVo method starts
 * afresh with a copy of the fighter that the others read. Gestures go through move, which stops
 * the idle breathing, plays one action and starts the breathing again from the resting place, so a
 * gesture cut short leaves nothing behind. Death and revival swap the same parts and set isDeath,
 * which keeps buffs off the dead.
 */
#include "playback/FightAvatar.h"

#include "config/Buff.h"
#include "config/Elves.h"
#include "config/Goods.h"
#include "config/Mon.h"
#include "core/utils.h"
#include "engine/base/Random.h"
#include "engine/graphics/Pictures.h"
#include "engine/ui/Layouts.h"
#include "player/FashionUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"

#include <set>

namespace mirevale {

namespace {

constexpr Color white;

/// The sign that a buff of a kind has besides its words; kinds that are alike share one.
struct BuffSign {
	// The kind is matched with the type in a buff's row; the effect names the pictures and is the
	// key under which a shown sign is kept.
	int kind, effect;
	Vec2 place{};
	int z = 3;
	float scale = 1.6f;
};
constexpr BuffSign buffSignsByKind[] = {
    {1, 1, {54, 62}, 3, 0.6f}, // Silence.
    {2, 2, {0, 74}, 3, 1.2f},  // Stars around the head of who is stunned.
    {3, 3},                    // Stronger attack.
    {5, 5},                    // Burns, and the worse ones.
    {6, 5},                    //
    {7, 7, {0, -40}, 0},       // Slowed down.
    {8, 8},                    // Weaker defence.
    {9, 9},                    // Poison, and the worse one.
    {10, 9},                   //
    {12, 12},                  // Regeneration.
};

/// How much stronger than the player's pets a monster is, as the colour of its name: 7 is beyond telling.
int levelColor(int level) {
	const auto& pets = the<PetController>().model.pet_fight_list;
	// Without pets there is nothing to compare with, and the average would divide by zero.
	if (pets.empty()) return 1;
	int sum = 0;
	for (const auto& pet : pets) sum += pet.pet_lv;
	// The average loses its fraction: pets of 40, 45 and 51 give 136 / 3 = 45, so a monster of
	// level 76 is 31 ahead and gets 6.
	int ahead = level - sum / static_cast<int>(pets.size());
	return ahead >= 50 ? 7 : ahead >= 30 ? 6 : ahead >= 10 ? 5 : 1;
}

std::string portraitOf(const FighterVo& fighter) {
	switch (fighter.type) {
	case FighterVo::Role: {
		// The costume is known for the player's own figure alone, and that may be absent; other
		// roles go in with 0.
		const auto* own = mainRole();
		return FashionUtils::getIconByType(own && own->key == fighter.key ? own->fashion_type : 0, fighter.job);
	}
	case FighterVo::Monster:
		return fmt::format("icon/head/pet/{}.png", Config::Mon[fighter.mid].icon);
	case FighterVo::Pet:
		return fmt::format("icon/head/pet/{}.png", Config::Goods[fighter.mid].icon_id);
	case FighterVo::Guardian:
		return fmt::format("icon/head/kami/{}.png", 910000 + fighter.mid);
	}
	return {};
}

/// Gives a text a colour of the palette, with an edge that makes it clear on every ground.
void paint(Label& text, int color) {
	text.setColor(ColorUtils::getRgbaColor(color));
	text.setOutline(2, ColorUtils::getRgbaColor(Palette::Night));
}

} // namespace

// The portrait's place in the layout is kept as rest, the point from which gestures are reckoned
// and to which they return.
FightAvatar::FightAvatar(Side newSide, Node& parent, int z, const FighterLook& newLook)
    : side(newSide)
    , root(loadLayout(newSide == Side::Attackers ? "fight/attacker" : "fight/defenser"))
    , look(newLook)
    , portrait(root->find<Picture>("img"))
    , platform(root->find<Picture>("base"))
    , attackSign(root->find<Picture>("pet_sign"))
    , shadow(root->find<Picture>("shadow"))
    , bars(root->find("bar"))
    , mana(root->find("mp"))
    , hpBar(root->find<LoadingBar>("hpBar"))
    , whiteBar(root->find<LoadingBar>("hpBar2"))
    , mpBar(root->find<LoadingBar>("mpBar"))
    , name(root->find<Label>("name"))
    , rest(portrait->position()) {
	parent.add(root, z);
}

// The portrait's normal size, which gestures multiply and end at. Fighting alone goes before being
// a guardian: it gives twice img_scale, not 1.8 times.
float FightAvatar::scale() const { return img_scale * (alone ? 2.f : shown.type == FighterVo::Guardian ? 1.8f : 1.f); }

// ---- The fighter ----

void FightAvatar::setVo(const FighterVo& fighter) {
	// Comes first, together with alone, because names, pictures, stars and scale() below are all
	// worked out from them.
	shown = fighter;
	isDeath = alone = false;
	if (flames) flames->remove();
	flames = nullptr;
	// A fade or recoil begun for the former fighter would otherwise go on with the new one.
	root->stopActions();
	root->setPosition(home);
	root->setScale(1);
	root->setTint(white);
	root->setOpacity(255);
	showName();
	setBarValue(percentOf(shown.hp, shown.hp_max), percentOf(shown.mp, shown.mp_max));
	// The white bar starts level with the other, so no loss seems to be under way.
	setWhiteBar(hpBar->percent());
	showPictures();
	clearBuffers();
	// Takes off the signs of death and also draws stars and divine light anew for this fighter. It
	// shows the bars too, so whoever wants them hidden must do that after setVo.
	setDeadVisible(false);
	setVisible(true);
}

void FightAvatar::showName() {
	// Stars outside the range are brought into it, so 0 gives colour 1 and 9 gives 6. The text is
	// narrowed to 174 at most: one 232 wide is drawn at 0.75 of its width. The lower bound of 1
	// keeps an empty text from dividing by zero.
	int color = std::clamp(shown.star, 1, 6);
	std::string text = fmt::format("Lv.{}{}", shown.turn_lv, shown.name);
	if (shown.type == FighterVo::Monster && look.colorsByLevel) {
		color = levelColor(shown.turn_lv);
		if (color == 7) text = "Lv.???" + shown.name;
		// The 7 has done its work by hiding the level; it is painted like 6, where the colours of
		// the stars end as well.
		color = std::min(color, 6);
	}
	if (shown.evolve_lv > 0) text += fmt::format("+{}", shown.evolve_lv);
	name->setText(std::move(text));
	paint(*name, color);
	// Long names are narrower, to keep to the place of their fighter.
	name->setScale({std::min(1.f, 174 / std::max(1.f, name->textSize().width)), 1});
}

void FightAvatar::showPictures() {
	std::string path = portraitOf(shown);
	// A picture that isn't there gives a question mark in place of an empty portrait.
	portrait->setPath(the<Pictures>().has(path) ? path : "commonUI/newres/question.png");
	attackSign->setPath(fmt::format("commonUI/newres/pet_sign{}.png", shown.pet_att_type == 2 ? 2 : 1));
	platform->setPath(platformOf(shown.stage_lv, shown.pet_type));
}

std::string FightAvatar::platformOf(int stage, int element) {
	// Levels above 127 come below 0, since they are sent in a byte.
	return fmt::format("{}/base_{}.png", stage != 0 ? "stage/res" : "commonUI/newres", std::clamp(element, 1, 5));
}

void FightAvatar::setVisible(bool visible) {
	root->setVisible(visible);
	// The parts go back to rest and breathe anew, whether shown or hidden, so this cuts off a
	// gesture that is under way.
	upDownShake(true);
}

void FightAvatar::setDefaultPos(Vec2 place) {
	home = place;
	root->setPosition(place);
}

void FightAvatar::showBoss(bool fightsAlone) {
	// Must be set before scale() is asked. As setVo clears it and removes the flames, this has to
	// be called again for each new fighter.
	alone = fightsAlone;
	portrait->setScale(scale());
	if (!look.bossFlames || flames) return;
	flames = make<Particles>("effect/ps/fire3.json");
	flames->setPosition(100, 0);
	flames->setScale(1.6f);
	// As a child of the portrait the fire follows its gestures, and below 0 it burns behind it.
	portrait->add(flames, -1);
}

void FightAvatar::showStars(bool show) {
	// Pictures once made are kept and hidden, so a later fighter with more stars adds just the
	// missing ones.
	for (auto& star : stars) star->setVisible(false);
	for (int i = 0; show && i < shown.star; ++i) {
		auto at = static_cast<size_t>(i);
		if (at == stars.size()) {
			stars.push_back(make<Picture>("pet/newres/pet_star.png"));
			portrait->parent()->add(stars.back(), 2);
		}
		// The row is centred: three stars stand at -24, 0 and 24, two at -12 and 12.
		stars[at]->setPosition(static_cast<float>(i * 24 - (shown.star - 1) * 12), -55);
		stars[at]->setVisible(true);
	}
}

void FightAvatar::showDivineLight(bool show) {
	const auto* species = Config::Elves.find(shown.mid);
	// A species marked 1 or 3 has its own light; others take the one in look, where 0 means none.
	int kind = species && (species->is_god == 1 || species->is_god == 3) ? species->is_god : look.allDivine;
	show = show && kind != 0;
	if (halo) halo->setVisible(show);
	for (auto& [of, light] : rays) light->setVisible(show && of == kind);
	// A light made before has just been shown by the loop, so only a kind not met yet goes on to
	// be built.
	if (!show || rays.contains(kind)) return;
	if (!halo) {
		halo = UITools::createAnimate("godPet/GodPet2", "GodPet2_", 0, 7, {.delay = 0.15, .forever = true});
		halo->setPosition(100, 100);
		portrait->add(halo, -1);
	}
	std::string of = fmt::format("GodPet{}", kind);
	auto& light = rays[kind] = UITools::createAnimate("godPet/" + of, of + "_", 0, 4, {.delay = 0.15, .forever = true});
	light->setScale(2);
	light->setPosition(140, 160);
	platform->add(light);
}

// ---- Bars and buffs ----

void FightAvatar::setBarVisible(bool visible) {
	bars->setVisible(visible);
	// Monsters and guardians have no mana to show, even while their other bars are visible.
	mana->setVisible(visible && (shown.type == FighterVo::Role || shown.type == FighterVo::Pet));
}

void FightAvatar::setBarValue(double hp, double mp) {
	hpBar->setPercent(hp);
	mpBar->setPercent(mp);
}

void FightAvatar::showBuffer(const std::vector<FightVo::ActiveBuff>& buffs) {
	// The list is the full present state, not a change to it: texts are rewritten from the top and
	// signs missing from it are removed at the end. The dead keep neither.
	if (isDeath) return clearBuffers();
	std::set<int> effects;
	size_t line = 0;
	for (const auto& active : buffs) {
		const auto& buff = Config::Buff[active.id];
		if (line == buffTexts.size()) {
			auto text = buffTexts.emplace_back(make<Label>("", 20));
			text->setAnchor({0, 0.5f});
			text->setBold(true);
			root->add(text, 4);
		}
		// Lines go down from 40 in steps of 25. One that is 70 wide begins at 88 - 70 = 18 in
		// place of 35, so that it ends at 88.
		Label& text = *buffTexts[line];
		text.setText(fmt::format("[{} {}]", buff.name, active.round));
		paint(text, buff.state == 1 ? 2 : 6);
		// Beside the head, but not over the next fighter.
		text.setPosition(std::min(35.f, 88 - text.textSize().width), 40 - 25 * static_cast<float>(line++));

		auto sign = std::find_if(std::begin(buffSignsByKind), std::end(buffSignsByKind),
		                         [&](const BuffSign& other) { return other.kind == buff.type; });
		// A buff without a sign still has its words, and so has silence where look leaves its sign
		// out.
		if (sign == std::end(buffSignsByKind) || (sign->effect == 1 && !look.silenceSign)) continue;
		effects.insert(sign->effect);
		auto& shownSign = buffSigns[sign->effect];
		// A sign already up plays on instead of starting over, also when two buffs share it: kinds
		// 5 and 6 both use effect 5.
		if (shownSign) continue;
		std::string effect = fmt::format("eff_buff_{}", sign->effect);
		shownSign = UITools::createAnimate(effect, effect + "_", 1, 6, {.forever = true});
		shownSign->setPosition(sign->place);
		shownSign->setScale(sign->scale);
		root->add(shownSign, sign->z);
	}
	// Texts left over from a longer list are emptied but kept for the next one.
	for (; line < buffTexts.size(); ++line) buffTexts[line]->setText("");
	std::erase_if(buffSigns, [&](auto& entry) {
		if (effects.contains(entry.first)) return false;
		entry.second->remove();
		return true;
	});
}

void FightAvatar::clearBuffers() {
	for (auto& text : buffTexts) text->setText("");
	for (auto& [effect, sign] : buffSigns) sign->remove();
	// Removed signs must be forgotten as well, or showBuffer would take them for shown and never
	// make them again.
	buffSigns.clear();
}

// ---- What flies off and plays on it ----

void FightAvatar::flyLabel(const std::string& font, const std::string& text, std::optional<double> duration) {
	// A loss of nothing isn't worth a text, and off the screen the work would be wasted.
	if (text == "-0" || !root->visibleOnScreen()) return;
	auto label = make<Label>(text);
	label->setFont(font);
	label->setScale(0);
	Node& layer = labelLayer ? *labelLayer : *root;
	// In a separate layer the label doesn't hang on root, so root's position has to be added; as a
	// child of root it starts from root's own origin.
	Vec2 start = (labelLayer ? root->position() : Vec2{}) + Vec2{0, 30};
	label->setPosition(start);
	layer.add(label, 10);
	// What follows soon, and what flies off the next fighter, stands higher or lower, so that all can be read.
	constexpr float heights[] = {0, 40, -40};
	// The height goes round with each label. For pos 2 and flown at 0, three in a row rise 20, 60
	// and 100 above the start, while pos 3 would begin with 60.
	Vec2 top = start +
	           Vec2{the<Random>().between(-15.f, 15.f), 60 + heights[(static_cast<unsigned>(shown.pos) + flown++) % 3]};
	if (labelLayer) {
		// Capping the width at that of the screen keeps the clamp's lower bound from passing its
		// upper one; a wider label is simply centred.
		float half = std::min(designSize.width, label->textSize().width) / 2;
		top = {std::clamp(top.x, half, designSize.width - half), std::min(top.y, designSize.height - 36)};
	}
	// A given duration replaces both rise and fade, but not the pause between: by default 0.3 +
	// 0.5 + 0.4 = 1.2 seconds, with 0.2 it is 0.9.
	double rise = duration.value_or(0.3), fade = duration.value_or(0.4);
	label->run(sequence(together(eased(Ease::SineOut, moveTo(rise, top)), eased(Ease::SineOut, scaleTo(rise, 1))),
	                    delay(0.5), together(fadeTo(fade, 20), moveTo(fade, top + Vec2{0, 40})), removeSelf()));
}

void FightAvatar::playEffect(const std::string& effect, int frames, double frameDelay, float size, float height,
                             int z) {
	if (!root->visibleOnScreen()) return;
	auto playing = UITools::createAnimate(effect, effect + "_", 1, frames, {.delay = frameDelay});
	playing->setPosition(0, height);
	playing->setScale(size);
	// Taken away by the clock, not by the animation's end, so frames and delay must be those the
	// animation was made with.
	playing->run(sequence(delay(frames * frameDelay), removeSelf()));
	root->add(playing, z);
}

// ---- Movements ----

void FightAvatar::appear() {
	// Begins as a narrow strip that shoots up to 1.6 times its height before it widens. The bars
	// are switched on after 3 * 0.06 + 0.2 = 0.38 seconds, so they aren't stretched along if the
	// caller has hidden them.
	root->setScale(0.2f);
	root->setVisible(true);
	root->run(sequence(scaleTo(0.06, {0.2f, 0.6f}), scaleTo(0.06, {0.2f, 1.2f}), scaleTo(0.06, {0.2f, 1.6f}),
	                   scaleTo(0.2, 1), call([this] { setBarVisible(true); })));
}

void FightAvatar::upDownShake(bool on) {
	// Resting comes first in either case, so false means standing still. Root is not among these
	// parts: its recoil or fade goes on.
	for (Node* part : std::initializer_list<Node*>{portrait.get(), bars.get(), platform.get(), shadow.get()})
		part->stopActions();
	portrait->setPosition(rest);
	portrait->setRotation(0);
	portrait->setScale(scale());
	portrait->setTint(white);
	portrait->setOpacity(255);
	shadow->setScale(1);
	platform->setScale(base_scale);
	if (!on) return;
	// They don't all breathe in step.
	portrait->run(sequence(delay(the<Random>().between(0.f, 0.5f)),
	                       forever(sequence(eased(Ease::SineInOut, moveTo(0.4, rest + Vec2{0, 4})),
	                                        eased(Ease::SineInOut, moveTo(0.35, rest - Vec2{0, 4})), delay(0.25)))));
	// A round takes 2 seconds here and for the shadow, and 1 second for the portrait, which thus
	// breathes twice to each swelling.
	platform->run(
	    forever(sequence(scaleTo(0.6, {0.9f * base_scale, base_scale}), scaleTo(0.6, base_scale), delay(0.8))));
	shadow->run(forever(sequence(scaleTo(0.6, {0.8f, 1}), scaleTo(0.6, 1), delay(0.8))));
}

void FightAvatar::move(Action movement) {
	// Stops a gesture still running along with its closing call, which would otherwise start the
	// breathing in the midst of this one.
	upDownShake(false);
	portrait->run(sequence(std::move(movement), call([this] { upDownShake(true); })));
}

void FightAvatar::leap(double speed) {
	// The sides turn opposite ways. Jump and turn both last 0.28 seconds at speed 1 and half that
	// at 2; the speed is a divisor in all gestures and must not be 0.
	float turn = side == Side::Attackers ? 50 : -50;
	move(together(sequence(moveTo(0.14 / speed, rest + Vec2{0, 40}), moveTo(0.14 / speed, rest)),
	              sequence(rotateTo(0.2 / speed, turn), rotateTo(0.08 / speed, 0))));
}

void FightAvatar::gather(double speed) {
	auto grow = [&](float times) { return scaleTo(0.1 / speed, times * scale()); };
	// Three swellings, the middle one largest, in 0.6 seconds at speed 1; the last step ends at
	// scale(), where the breathing takes over.
	move(sequence(grow(1.1f), grow(1), grow(1.2f), grow(1), grow(1.1f), grow(1)));
}

void FightAvatar::release(double speed) {
	move(sequence(scaleTo(0.14 / speed, 1.3f * scale()), scaleTo(0.14 / speed, scale())));
}

void FightAvatar::recoil(double speed, float force) {
	// Everybody is thrown away from the middle of the screen.
	float away = side == Side::Attackers ? -force : force;
	// Goals are reckoned from home, not from where root is now, so hits in quick succession can't
	// push it away bit by bit. With force 1 a defender goes to 12, -10, 10 and 0, an attacker to
	// the mirrored places.
	auto to = [&](double duration, float distance) {
		return moveTo(duration / speed, home + Vec2{0, distance * away});
	};
	root->run(sequence(to(0.1, 12), to(0.08, -10), to(0.1, 10), to(0.05, 0)));
	// The creature itself takes longer than its platform, so that it still staggers when the flash has cleared.
	float tilt = the<Random>().between(0, 1) ? 16 : -16;
	// There at once, a pause, then slowly back: 0.06 + 0.3 + 0.3 = 0.66 seconds at speed 1, twice
	// the 0.33 that root shakes.
	auto andBack = [&](Action there, Action back) {
		return sequence(std::move(there), delay(0.3 / speed), eased(Ease::SineInOut, std::move(back)));
	};
	move(together(andBack(moveTo(0.06 / speed, rest + Vec2{tilt, 20 * away}), moveTo(0.3 / speed, rest)),
	              andBack(rotateTo(0.06 / speed, tilt), rotateTo(0.3 / speed, 0)),
	              andBack(scaleTo(0.06 / speed, {1.12f * scale(), 0.86f * scale()}), scaleTo(0.3 / speed, scale())),
	              andBack(tintTo(0, {255, 120, 110}), tintTo(0.3 / speed, white))));
}

void FightAvatar::dodge(double speed) {
	// Fading and stretching both take 0.32 seconds at speed 1, so it is whole again when move
	// resumes the breathing.
	move(together(sequence(fadeOut(0.2 / speed), fadeIn(0.12 / speed)),
	              sequence(scaleTo(0.16 / speed, {2.4f * scale(), 0.7f * scale()}), scaleTo(0.16 / speed, scale()))));
}

void FightAvatar::come(double duration) {
	root->setVisible(true);
	// Undoes what leave did to root, since here the portrait alone fades in. The breathing may run
	// on, as it changes the portrait's place and this its opacity and size.
	root->setOpacity(255);
	portrait->setOpacity(0);
	portrait->setScale(0.5f * scale());
	portrait->run(together(fadeIn(duration), scaleTo(duration, scale())));
}

// Root ends up hidden and faded out; come and setVo bring back both.
void FightAvatar::leave(double duration) { root->run(sequence(fadeOut(duration), hide())); }

// ---- Life ----

void FightAvatar::setDeadVisible(bool dead) {
	// The parts are hidden one by one, not root, because the signs of death hang on root and must
	// stay visible.
	for (Node* part : std::initializer_list<Node*>{portrait.get(), platform.get(), bars.get(), attackSign.get(),
	                                               name.get(), shadow.get()})
		part->setVisible(!dead);
	showStars(!dead);
	showDivineLight(!dead);
	if (soul) soul->remove();
	if (sleep) sleep->remove();
	soul = sleep = nullptr;
}

void FightAvatar::playDeadEff(bool sound) {
	// Set first, so that a list of buffs arriving later is cleared rather than shown.
	isDeath = true;
	clearBuffers();
	// Has to come before the orb is made, because it removes any orb and sleep sign that it finds.
	setDeadVisible(true);
	upDownShake(false);
	soul = make<Picture>("fight/res/dead_orb.png");
	soul->setPosition(0, 60);
	soul->setScale(0.9f);
	root->add(soul, 2);
	// The orb rises, waits and sinks in 0.3 + 0.2 + 0.3 = 0.8 seconds. The sleep sign is made only
	// then and bobs until setDeadVisible removes it.
	soul->run(sequence(moveTo(0.3, {0, 80}), delay(0.2),
	                   together(scaleTo(0.3, flames ? 0.6f : 0.4f), moveTo(0.3, {0, -60})), call([this] {
		                   sleep = make<Picture>("fight/res/dead_img.png");
		                   sleep->setPosition(40, 0);
		                   sleep->setScale(0.7f);
		                   sleep->run(forever(sequence(eased(Ease::SineInOut, moveTo(0.5, {40, 30})),
		                                               eased(Ease::SineInOut, moveTo(0.5, {40, 0})))));
		                   root->add(sleep, 2);
	                   })));
	if (sound) the<AudioManager>().playEffect("sounds/skill_dead.wav");
}

void FightAvatar::relife(bool sound, double speed) {
	isDeath = false;
	setDeadVisible(false);
	// Both bars stand at 30 percent, whatever shown holds, until setBarValue is called with other
	// values.
	setBarValue(30, 30);
	upDownShake(true);
	root->setScale(1);
	root->run(sequence(together(scaleTo(0.2, 1.3f), tintTo(0.2, white)), scaleTo(0.1, 1)));
	// The effect alone keeps to the speed: 13 frames of 0.12 seconds last 1.56 seconds at speed 1
	// and 0.78 at 2, while the swelling of root takes 0.3 at any speed.
	playEffect("relife", 13, 0.12 / speed, 2);
	if (sound) the<AudioManager>().playEffect("sounds/skill_relive.wav");
}

} // namespace mirevale
