#pragma once

#include "core/engine.h"
#include "sdk/SdkAdapter.h"

#include <memory>

namespace mirevale::sdk {

/// The one way to the platform's accounts and payments. Reached as the<SdkUtils>().
class SdkUtils {
public:
	/// Chooses the adapter for this platform and listens to it; once, at start.
	void requireSDK();
	/// Puts an adapter in place of the chosen one.
	void use(std::unique_ptr<SdkAdapter> adapter);
	SdkAdapter& sdk() { return *adapter; }

	/// Connects to the chosen game server; the login follows by itself. A game that runs ends first.
	void connectGame();

	/// Whether the start screen has signed in by itself; it does so when it first opens, not after a logout.
	bool signedIn = false;

private:
	std::unique_ptr<SdkAdapter> adapter;
};

} // namespace mirevale::sdk
