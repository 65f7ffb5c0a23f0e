#include "engine/platform/Browser.h"

#include "engine/base/Log.h"

#include <SDL.h>

namespace engine {

void Browser::open(const std::string& address) {
	// Some addresses come from the network: nothing but web pages may be started by them.
	if (!address.starts_with("https://") && !address.starts_with("http://"))
		return log("This is no web address: {}", address);
	if (opener) return opener(address);
	// What follows the page's own address may be secret.
	if (SDL_OpenURL(address.c_str()) != 0)
		log("Cannot open {}: {}", address.substr(0, address.find('?')), SDL_GetError());
}

} // namespace engine
