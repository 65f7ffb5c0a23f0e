#pragma once

#include <functional>
#include <string>

namespace engine {

/// Shows web addresses outside the game. Reached as the<Browser>().
class Browser {
public:
	/// Opens an http or https address in the system's browser; anything else is refused and reported.
	void open(const std::string& address);
	/// Hands the addresses to the given function in place of the system; without one, to the system again.
	void setOpener(std::function<void(const std::string&)> newOpener) { opener = std::move(newOpener); }

private:
	std::function<void(const std::string&)> opener;
};

} // namespace engine
