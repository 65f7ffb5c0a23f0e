#pragma once

#include "core/engine.h"

#include <array>
#include <functional>
#include <vector>

namespace mirevale {

/// Something that wants to be updated with every tick of the client.
class Runnable {
public:
	virtual ~Runnable();
	/// The steady time of the tick and the seconds since the last one.
	virtual void Update(double now, double elapsed) = 0;
};

/// Updates its objects once a tick: those of priority 1 first, then 2, 3 and 4.
class Runner {
public:
	static constexpr int lowestPriority = 4;

	/// False when the object is there already; it then keeps its priority. An object leaves by itself when it ends.
	bool AddRunObj(Runnable& object, int priority = lowestPriority);
	void RemoveRunObj(Runnable& object);
	void Update(double now, double elapsed);

private:
	/// Places of removed objects are empty until the walk over them is done.
	std::array<std::vector<Runnable*>, lowestPriority> objects;
	bool updating = false;
};

} // namespace mirevale
