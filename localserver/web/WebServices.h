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
	/// When each file of an update was written, and its size.
	using Stamps = std::map<std::string, std::pair<std::filesystem::file_time_type, uintmax_t>>;
	/// An update as it was packed last.
	struct Packed {
		Stamps files;
		double kilobytes = 0;
	};

	static Stamps stampsOf(const std::filesystem::path& update);
	/// Packs what has changed in the folder of updates, and tells what there is.
	std::string offerUpdates();
	void offer(const engine::Ref<const engine::Package>& package);
	std::string servers() const;

	const Options& options;
	int gamePort;
	engine::PackageKey key = engine::PackageKey::make();
	engine::HttpServer http;
	std::map<int, Packed> packed;
};

} // namespace localserver
