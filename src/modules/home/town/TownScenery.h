#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <vector>

namespace mirevale::town {

/// Everything that moves in the picture of the town: water, clouds, lights, smoke, spirits on a walk. It knows nothing
/// of the game.
class TownScenery {
public:
	/// Brings the screen "town/mainUI.xml" to life.
	explicit TownScenery(Node& screen);

	/// The player comes over clouds, which part before the town.
	static void arrive(Node& screen);
	/// Lets everything rest while nobody sees it, and go on from there.
	void setAwake(bool awake);

private:
	/// Puts a moving part into the screen.
	void put(Node& place, const Ref<Node>& part);
	void addWater(Node& behind);
	void addSky(Node& screen, Node& behind);
	void addHouses(Node& screen);
	void addSpirits(Node& behind, Node& front);
	void addAir(Node& front);

	struct Part {
		Ref<Node> place, node;
	};
	std::vector<Part> parts;
};

} // namespace mirevale::town
