#pragma once

#include "core/engine.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace mirevale {

/// The features that others open by name, so that nobody has to know them all. Each controller announces its own:
/// the<Features>().announce("shop", [this](int tab) { onEnter(tab); });
class Features : public Transient {
public:
	/// Opens the feature at one of its places; 0 is the usual one.
	using Open = std::function<void(int place)>;

	void announce(std::string name, Open open) { known[std::move(name)] = std::move(open); }
	/// Whether a feature is there.
	bool stands(std::string_view name) const { return known.contains(name); }
	/// Opens a feature, or lets the player be told why it isn't open yet.
	void open(std::string_view name, int place = 0);
	/// Says who tells whether the player may open a feature.
	void guard(std::function<bool(std::string_view name)> newGuard) { mayOpen = std::move(newGuard); }

private:
	std::map<std::string, Open, std::less<>> known;
	std::function<bool(std::string_view name)> mayOpen;
};

} // namespace mirevale
