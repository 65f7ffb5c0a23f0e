#pragma once

#include "engine/base/Ref.h"
#include "engine/net/HttpServer.h"
#include "engine/net/Package.h"
#include "localserver/LocalServer.h"
#include "localserver/pay/recharge/Recharge.h"

namespace localserver {

/// What a client asks before it connects: the newest version with its update packages, the game servers, the notices,
/// and which version the store is reviewing.
class WebServices {
public:
	WebServices(const Options& newOptions, int newGamePort);

	void update() { http.update(); }
	/// Has a function credit the orders that a payment service reports. It returns whether the order was right.
	void onOrder(std::function<bool(const Order&)> credit);
	/// All services have one address.
	std::string address() const;
	/// The public key for the packages.
	const std::string& packageKey() const { return key.publicKey; }

private:
	/// Packs what lies in the folder of updates now, and tells what there is.
	std::string offerUpdates();
	void offer(const engine::Ref<const engine::Package>& package);
	std::string servers() const;

	const Options& options;
	int gamePort;
	engine::PackageKey key = engine::PackageKey::make();
	engine::HttpServer http;
};

} // namespace localserver
