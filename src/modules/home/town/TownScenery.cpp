#include "modules/home/town/TownScenery.h"

#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Picture.h"
#include "engine/scene/Stage.h"
#include "ui/UITools.h"

#include <array>
#include <fmt/format.h>
#include <numbers>

namespace mirevale::town {

namespace {

using Pose = std::function<void(Node& node, float share)>;

/// Shows a round of poses over and over, told by the share of its time that has passed. The last pose is the first, so
/// nothing ever jumps. The phase tells where in the round it begins.
Action round(double seconds, float phase, Pose pose, uint64_t pace = 2) {
	return forever(gradual(seconds,
	                       [phase, pose = std::move(pose)](Node& node) -> Change {
		                       return [&node, phase, pose](float share) {
			                       share += phase;
			                       pose(node, share - std::floor(share));
		                       };
	                       }),
	               pace);
}

/// The same for what changes so slowly that every eighth step is enough: clouds that come near, lights that breathe.
Action slowRound(double seconds, float phase, Pose pose) { return round(seconds, phase, std::move(pose), 8); }

float wave(float share) { return std::sin(share * 2 * std::numbers::pi_v<float>); }
/// Rises from 0 to 1 in the first part of a round and falls in the last.
float appearing(float share, float part) { return std::clamp(std::min(share, 1 - share) / part, 0.f, 1.f); }
void setLight(Node& node, float light) { node.setOpacity(static_cast<int>(std::lround(light * 255))); }

/// A picture that goes on where it ends and runs through its frame for ever: down, or to the left.
class Stream : public Node {
public:
	Stream(std::string path, Rect frame, float speed, bool down)
	    : source(std::move(path))
	    , pace(speed)
	    , falls(down) {
		setPosition(frame.x, frame.y);
		setSize({frame.width, frame.height});
	}

	void draw(Renderer& renderer, const DrawState& state) override {
		auto& pictures = the<Pictures>();
		if (!texture || version != pictures.version()) texture = pictures.get(source);
		version = pictures.version();
		if (!pictures.ready(texture, {0, 0, size().width, size().height}, state.transform)) return;
		Size whole = texture->size();
		const float period = falls ? whole.height : whole.width, length = falls ? size().height : size().width;
		const float sharpness = renderer.pixelsPerUnit();
		// Water moves as often as all else that never ends, clouds take their time.
		const double beat = (falls ? 2 : 4) * Stage::stepLength;
		const double time = std::floor(the<Stage>().time() / beat + 1e-6) * beat;
		const auto way = static_cast<float>(std::fmod(time * static_cast<double>(pace), period));
		// Whole pixels keep the seams closed.
		for (float at = -std::round(way * sharpness) / sharpness; at < length; at += period) {
			const float from = std::max(at, 0.f), part = std::min(at + period, length) - from;
			if (part <= 0) continue;
			Quad quad = falls ? Quad{{0, from, size().width, part}, {0, from - at, whole.width, part}, {}}
			                  : Quad{{from, 0, part, size().height}, {from - at, 0, part, whole.height}, {}};
			renderer.draw(texture, {&quad, 1}, state);
		}
	}

private:
	std::string source;
	float pace;
	bool falls;
	Ref<Texture> texture;
	int version = 0;
};

Ref<Picture> picture(const std::string& name, Vec2 place, float scale = 1) {
	auto result = make<Picture>("mainUI/res/" + name + ".png");
	result->setPosition(place);
	result->setScale(scale);
	return result;
}

/// A light that breathes.
Ref<Node> light(Vec2 place, float scale, double seconds, float phase, float least = 0.45f) {
	auto result = picture("glow", place, scale);
	result->setAdditive(true);
	result->run(slowRound(seconds, phase, [least](Node& node, float share) {
		setLight(node, least + (1 - least) * (0.5f + 0.3f * wave(share) + 0.2f * wave(share * 3)));
	}));
	return result;
}

/// A star of light that flashes up for a moment of its round.
Ref<Node> sparkle(Vec2 place, float size, double seconds, float phase) {
	auto result = picture("sparkle", place);
	result->setOpacity(0);
	result->run(round(seconds, phase, [size](Node& node, float share) {
		const float flash = appearing(share * 3, 0.5f) * (share < 1 / 3.f ? 1.f : 0.f);
		node.setVisible(flash > 0);
		node.setScale(size * (0.4f + 0.6f * flash));
		setLight(node, flash);
	}));
	return result;
}

Ref<Node> particles(ParticleStyle style, Vec2 place) {
	auto result = make<Particles>(std::move(style));
	result->setPosition(place);
	return result;
}

/// Frames of a sheet in "effect/town" that go round.
Ref<Node> frames(const std::string& name, int count, double delay, Vec2 place) {
	auto result = UITools::createAnimate("town/" + name, name + "_", 1, count, {.delay = delay, .forever = true});
	result->setPosition(place);
	return result;
}

/// A spirit of the town with its shadow, its feet on its place.
struct Spirit {
	int id;
	float size;
	Vec2 from, to;
	double seconds;
	float phase;
};

/// Strolls to and fro in small hops, and looks around at both ends.
Ref<Node> stroller(const Spirit& spirit) {
	constexpr float rest = 0.16f;
	auto result = make<Node>();
	auto shadow = picture("shadow", {0, 1}, spirit.size / 60);
	auto body = make<Picture>(fmt::format("icon/head/pet/{}.png", spirit.id));
	const float scale = spirit.size / 130;
	body->setAnchor({0.5f, 0.06f});
	result->add(shadow);
	result->add(body);
	result->run(round(spirit.seconds, spirit.phase, [=, body = body.get()](Node& node, float share) {
		const bool back = share >= 0.5f;
		const float leg = (back ? share - 0.5f : share) * 2;
		const float gone = std::clamp((leg - rest) / (1 - 2 * rest), 0.f, 1.f);
		const Vec2 start = back ? spirit.to : spirit.from, way = (spirit.to - spirit.from) * (back ? -1.f : 1.f);
		node.setPosition(start + way * gone);
		// They turn to where they go in the middle of the rest.
		const bool right = (leg < rest / 2 ? -way.x : way.x) > 0;
		const float hops = std::round(std::abs(way.x) / 13),
		            hop = gone > 0 && gone < 1 ? std::abs(wave(gone * hops / 2)) : 0;
		const float breath =
		    gone > 0 && gone < 1 ? 0 : 0.025f * wave(share * static_cast<float>(spirit.seconds) * 0.5f);
		body->setPosition(0, hop * spirit.size * 0.1f);
		body->setScale({right ? -scale : scale, scale * (1 + breath + 0.05f * hop)});
	}));
	return result;
}

/// The way of the tide of stars in the picture of the sky, down to the altar.
constexpr std::array<Vec2, 9> tide{
    {{720, 1040}, {610, 1018}, {500, 986}, {392, 946}, {300, 900}, {240, 844}, {236, 792}, {268, 752}, {306, 728}}};

/// A point of the tide, from 0 at its beginning to 1 at the altar.
Vec2 onTide(float share) {
	const float place = share * static_cast<float>(tide.size() - 1);
	const size_t i = std::min(static_cast<size_t>(place), tide.size() - 2);
	const float t = place - static_cast<float>(i);
	const Vec2 a = tide[i == 0 ? 0 : i - 1], b = tide[i], c = tide[i + 1], d = tide[std::min(i + 2, tide.size() - 1)];
	return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * 0.5f;
}

/// A place in a house's picture, counted from its upper left corner as it was drawn.
Vec2 inside(const Node& house, float x, float y) { return {x, house.size().height - y}; }

} // namespace

TownScenery::TownScenery(Node& screen) {
	auto behind = screen.find("behind"), front = screen.find("front");
	addSky(screen, *behind);
	addWater(*behind);
	addHouses(screen);
	addSpirits(*behind, *front);
	addAir(*front);
}

void TownScenery::put(Node& place, const Ref<Node>& part) {
	place.add(part);
	parts.push_back({place.shared_from_this(), part});
}

void TownScenery::arrive(Node& screen) {
	constexpr int above = 5;
	for (auto [x, y, scale, start] : {std::tuple{330.f, 1010.f, 2.6f, 0.f},
	                                  {90.f, 860.f, 2.8f, 0.1f},
	                                  {560.f, 700.f, 2.9f, 0.05f},
	                                  {110.f, 540.f, 3.f, 0.2f},
	                                  {540.f, 380.f, 3.1f, 0.15f},
	                                  {200.f, 190.f, 3.3f, 0.3f}}) {
		auto cloud = make<Picture>("login/newres/cloud.png");
		cloud->setPosition(x, y);
		cloud->setScale(scale);
		const float away = x < 320 ? -620.f : 620.f;
		cloud->run(sequence(delay(start),
		                    together(eased(Ease::SineIn, moveBy(1.5, {away, -90})), scaleTo(1.5, scale * 1.3f),
		                             sequence(delay(0.5), fadeOut(1))),
		                    removeSelf()));
		screen.add(cloud, above);
	}
}

void TownScenery::setAwake(bool awake) {
	for (const Part& part : parts) {
		if (!awake)
			part.node->detach();
		else if (!part.node->parent())
			part.place->add(part.node, part.node->z());
	}
}

void TownScenery::addWater(Node& behind) {
	// From the mountain to the upper pool, on to the lower one, and from there into the clouds.
	for (const Rect& frame : {Rect{416, 582, 30, 128}, Rect{414, 418, 34, 88}, Rect{566, 204, 44, 94}}) {
		put(behind, make<Stream>("mainUI/res/fall.png", frame, 100.f, true));
		put(behind, make<Stream>("mainUI/res/streaks.png", frame, 150.f, true));
		put(behind, picture("crest", {frame.x + frame.width / 2, frame.top() - 4}, frame.width / 36));
		ParticleStyle spray;
		spray.picture = "mainUI/res/smoke.png";
		spray.pace = 4;
		spray.rate = 7;
		spray.life = {1.8f, 0.4f};
		spray.area = {frame.width * 0.5f, 3};
		spray.angle = {90, 60};
		spray.speed = {10, 5};
		spray.startSize = {16, 4};
		spray.endSize = {frame.width * 1.5f, 6};
		spray.startColor = {255, 255, 255, 255};
		put(behind, particles(spray, {frame.x + frame.width / 2, frame.y + 2}));
	}
	for (auto [x, y, phase] : {std::tuple{431.f, 579.f, 0.f}, {520.f, 332.f, 0.3f}, {600.f, 340.f, 0.75f}}) {
		auto ring = picture("ripple", {x, y});
		ring->run(round(3.6, phase, [](Node& node, float share) {
			node.setScale(0.25f + 0.6f * share);
			setLight(node, 0.7f * appearing(share, 0.4f));
		}));
		put(behind, ring);
	}
	put(behind, sparkle({480, 346}, 0.5f, 4.1, 0));
	put(behind, sparkle({560, 318}, 0.6f, 5.3, 0.4f));
	put(behind, sparkle({618, 330}, 0.45f, 4.7, 0.7f));
}

void TownScenery::addSky(Node& screen, Node& behind) {
	// Two large clouds come nearer by turns and part.
	float phase = 0;
	for (const char* name : {"cloud", "cloud2"}) {
		auto cloud = screen.find(name);
		parts.push_back({screen.shared_from_this(), cloud});
		cloud->run(slowRound(44, phase, [](Node& node, float share) {
			node.setScale(1 + share);
			setLight(node, appearing(share, 0.35f));
		}));
		phase += 0.5f;
	}
	for (auto [y, scale, seconds, start] :
	     {std::tuple{742.f, 0.8f, 150.0, 0.2f}, {690.f, 0.55f, 210.0, 0.55f}, {792.f, 0.6f, 180.0, 0.9f}}) {
		auto cloud = picture("drift", {0, y}, scale);
		cloud->run(slowRound(seconds, start, [y](Node& node, float share) { node.setPosition(760 - 880 * share, y); }));
		put(behind, cloud);
	}
	for (auto [x, y, scale, seconds, start] : {std::tuple{190.f, 650.f, 0.75f, 34.0, 0.f},
	                                           {232.f, 660.f, 0.6f, 41.0, 0.35f},
	                                           {244.f, 706.f, 0.65f, 38.0, 0.6f},
	                                           {160.f, 690.f, 0.5f, 47.0, 0.8f},
	                                           {410.f, 740.f, 0.45f, 52.0, 0.2f}}) {
		auto lantern = picture("lantern", {x, y});
		lantern->run(round(seconds, start, [=](Node& node, float share) {
			node.setPosition(x + 46 * share + 5 * wave(share * 3), y + 210 * share);
			node.setScale(scale * (1 - 0.35f * share));
			setLight(node, appearing(share, 0.15f));
		}));
		put(behind, lantern);
	}
	// Lights swim down the tide into the altar.
	for (int i = 0; i < 7; ++i) {
		auto drop = picture("sparkle", {});
		const float off = static_cast<float>(i * 5 % 7) * 3 - 9;
		drop->run(round(13, static_cast<float>(i) / 7, [off](Node& node, float share) {
			node.setPosition(onTide(share) + Vec2{0, off * (1 - share)});
			node.setScale(0.75f - 0.4f * share);
			setLight(node, appearing(share, 0.1f) * (0.75f + 0.25f * wave(share * 9)));
		}));
		put(behind, drop);
	}
	auto halo = picture("halo", {318, 652});
	halo->setAdditive(true);
	halo->run(slowRound(4.2, 0, [](Node& node, float share) { setLight(node, 0.7f + 0.3f * wave(share)); }));
	put(behind, halo);
	for (auto [x, y, size, seconds, start] : {std::tuple{596.f, 874.f, 0.9f, 6.0, 0.f},
	                                          {148.f, 836.f, 0.7f, 7.4, 0.5f},
	                                          {420.f, 850.f, 0.8f, 8.2, 0.25f},
	                                          {330.f, 892.f, 0.8f, 6.8, 0.7f}})
		put(behind, sparkle({x, y}, size, seconds, start));
}

void TownScenery::addHouses(Node& screen) {
	// Arena: flags, and a gleam that runs over the swords.
	auto arena = screen.find("Button_1");
	for (auto [x, y, delay] :
	     {std::tuple{18.f, 64.f, 0.11}, {48.f, 56.f, 0.1}, {124.f, 56.f, 0.12}, {154.f, 64.f, 0.105}}) {
		auto flag = frames("flag", 8, delay, inside(*arena, x + 16, y));
		flag->setScale(0.8f);
		put(*arena, flag);
	}
	put(*arena, sparkle(inside(*arena, 56, 62), 0.8f, 5.2, 0));
	put(*arena, sparkle(inside(*arena, 116, 62), 0.8f, 5.2, 0.85f));
	put(*arena, light(inside(*arena, 86, 186), 1.1f, 3.1, 0));

	// Tower: it dreams.
	auto tower = screen.find("Button_2");
	ParticleStyle dreams;
	dreams.picture = "mainUI/res/sleep.png";
	dreams.rate = 0.55f;
	dreams.life = {3.6f, 0.3f};
	dreams.angle = {62, 10};
	dreams.speed = {15, 3};
	dreams.startSize = {9, 1};
	dreams.endSize = {22, 3};
	dreams.turn = {0, 14};
	put(*tower, particles(dreams, inside(*tower, 132, 96)));
	put(*tower, light(inside(*tower, 99, 190), 0.9f, 4.3, 0.4f));
	put(*tower, light(inside(*tower, 99, 56), 0.8f, 5.1, 0));

	// Altar: the light of the tide turns in its ring, and drops of it rise.
	auto altar = screen.find("Button_3");
	auto whirl = picture("whirl", inside(*altar, 89, 126));
	whirl->run(round(14, 0, [](Node& node, float share) { node.setRotation(360 * share); }));
	put(*altar, whirl);
	ParticleStyle motes;
	motes.rate = 5;
	motes.life = {2.6f, 0.6f};
	motes.area = {62, 6};
	motes.speed = {32, 10};
	motes.angle = {90, 6};
	motes.startSize = {9, 3};
	motes.endSize = {2, 1};
	motes.startColor = {205, 250, 255, 255};
	motes.endColor = {120, 220, 255, 0};
	motes.additive = true;
	put(*altar, particles(motes, inside(*altar, 89, 214)));
	for (float x : {19.f, 159.f}) put(*altar, sparkle(inside(*altar, x, 178), 0.7f, 4.4, x / 300));
	put(*altar, sparkle(inside(*altar, 89, 62), 1, 3.6, 0.5f));

	// Furnace: fire, sparks over the anvil, and smoke from the chimney.
	auto furnace = screen.find("Button_4");
	put(*furnace, light(inside(*furnace, 90, 186), 2.1f, 1.7, 0, 0.6f));
	put(*furnace, frames("fire", 10, 0.08, inside(*furnace, 90, 177)));
	ParticleStyle smoke;
	smoke.picture = "mainUI/res/smoke.png";
	smoke.pace = 4;
	smoke.rate = 3.2f;
	smoke.life = {4.2f, 0.5f};
	smoke.area = {5, 1};
	smoke.angle = {78, 6};
	smoke.speed = {24, 4};
	smoke.gravity = {3, 0};
	smoke.startSize = {14, 2};
	smoke.endSize = {52, 8};
	smoke.startColor = {255, 250, 252, 255};
	put(*furnace, particles(smoke, inside(*furnace, 173, 50)));
	ParticleStyle sparks;
	sparks.rate = 4;
	sparks.life = {0.9f, 0.3f};
	sparks.angle = {90, 40};
	sparks.speed = {52, 16};
	sparks.gravity = {0, -70};
	sparks.startSize = {6, 2};
	sparks.endSize = {2, 0};
	sparks.startColor = {255, 214, 110, 255};
	sparks.endColor = {255, 110, 30, 0};
	sparks.additive = true;
	put(*furnace, particles(sparks, inside(*furnace, 166, 186)));

	// The tree: the egg glows, butterflies visit the blossoms.
	auto tree = screen.find("Button_5");
	put(*tree, light(inside(*tree, 108, 176), 1.9f, 2.8, 0, 0.3f));
	for (auto [x, y, wide, seconds, start] :
	     {std::tuple{70.f, 92.f, 44.f, 13.0, 0.f}, {150.f, 108.f, 34.f, 10.0, 0.4f}}) {
		auto butterfly = frames("butterfly", 6, 0.07, {});
		butterfly->run(round(seconds, start, [=, middle = inside(*tree, x, y)](Node& node, float share) {
			node.setPosition(middle + Vec2{wide * wave(share), 22 * wave(share * 2 + 0.1f) + 5 * wave(share * 5)});
		}));
		put(*tree, butterfly);
	}

	// Hall: lanterns and the shield shine.
	auto hall = screen.find("Button_6");
	for (float x : {30.f, 146.f}) put(*hall, light(inside(*hall, x, 135), 0.8f, 3.3, x / 100));
	put(*hall, light(inside(*hall, 88, 176), 1.2f, 3.9, 0.2f));
	put(*hall, sparkle(inside(*hall, 99, 84), 1, 4.8, 0.3f));
}

void TownScenery::addSpirits(Node& behind, Node& front) {
	put(behind, stroller({600001, 40, {168, 548}, {216, 542}, 13, 0}));
	put(behind, stroller({600019, 36, {500, 320}, {600, 326}, 24, 0.3f}));
	put(front, stroller({600010, 46, {196, 316}, {246, 314}, 11, 0.6f}));
	put(front, stroller({600007, 46, {414, 314}, {468, 308}, 19, 0.1f}));
}

void TownScenery::addAir(Node& front) {
	put(front, make<Stream>("mainUI/res/clouds_far.png", Rect{0, 168, 640, 90}, 9.f, false));
	put(front, make<Stream>("mainUI/res/clouds.png", Rect{0, 116, 640, 118}, 20.f, false));
	// Blossoms and drops of light fall like snow.
	constexpr float life = 10;
	for (int kind = 1; kind <= 5; ++kind) {
		const std::string path = fmt::format("commonUI/newres/snow/snow_{}.png", kind);
		const float width = the<Pictures>().get(path)->size().width;
		ParticleStyle snow;
		snow.picture = path;
		snow.life = {life, 1};
		snow.area = {330, 0};
		snow.angle = {-90, 8};
		snow.speed = {130, 40};
		snow.gravity = {0, -10};
		snow.startSize = {width, 0};
		snow.endSize = {width / 3, width / 3 / life};
		snow.spin = {0, 40};
		snow.startColor = {255, 250, 252, 255};
		snow.endColor = {245, 245, 255, 150};
		snow.rate = kind == 3 ? 4.f : 0.25f;
		snow.most = kind == 3 ? 40 : 2;
		put(front, particles(snow, {300, 1300}));
	}
}

} // namespace mirevale::town
