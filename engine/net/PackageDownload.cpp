#include "engine/net/PackageDownload.h"

#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/base/Utf8.h"
#include "engine/net/Package.h"
#include "engine/net/PackageFolder.h"

#include <charconv>
#include <future>
#include <stop_token>

namespace engine {

struct PackageDownload::Inside {
	Inside(Order newOrder, std::function<void(int)> newProgress, std::function<void(Result)> newDone)
	    : order(std::move(newOrder))
	    , folder(order.folder)
	    , progress(std::move(newProgress))
	    , done(std::move(newDone)) {}

	~Inside() {
		the<Http>().cancel(request);
		stop.request_stop();
	}

	void fetch(HttpRequest wanted, void (Inside::*next)(const std::string&)) {
		request = the<Http>().send(std::move(wanted), [this, next](const HttpReply& reply) {
			if (reply.ok())
				(this->*next)(reply.body);
			else
				finish(Result::NetworkError);
		});
	}

	void checkVersion(const std::string& text) {
		auto number = trimmed(text);
		auto [end, error] = std::from_chars(number.data(), number.data() + number.size(), package.version);
		if (error != std::errc() || end != number.data() + number.size()) {
			log("{} holds no version", order.versionFile);
			return finish(Result::NetworkError);
		}
		if (package.version <= order.installed) return finish(Result::NoNewVersion);
		if (package.version != order.version) {
			log("{} brings version {} in place of {}", order.package, package.version, order.version);
			return finish(Result::NetworkError);
		}
		fetch({.url = order.package + ".sig"}, &Inside::takeSignature);
	}

	void takeSignature(const std::string& text) {
		package.signature = trimmed(text);
		fetch({.url = order.package,
		       .large = true,
		       .maxBytes = order.maxBytes,
		       .progress = [this](size_t bytes, size_t total) { tellProgress(bytes, total); }},
		      &Inside::takeArchive);
	}

	void tellProgress(size_t bytes, size_t total) {
		int percent = total == 0 ? 0 : static_cast<int>(std::min<uint64_t>(100, uint64_t{bytes} * 100 / total));
		if (percent == told) return;
		told = percent;
		if (progress) progress(percent);
	}

	void takeArchive(const std::string& archive) {
		package.archive = archive;
		// Large packages take a while to verify and to write, and the screen must go on meanwhile.
		work = std::async(std::launch::async, [this] {
			if (!package.genuine(order.publicKey)) return std::string("the signature is wrong");
			return folder.unpack(package.archive, stop.get_token());
		});
	}

	void update() {
		if (!work.valid() || work.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
		auto error = work.get();
		if (error.empty() && !folder.moveIn()) error = "cannot be moved in";
		if (!error.empty()) log("{} is not used: {}", order.package, error);
		finish(error.empty() ? Result::Success : Result::UnpackError);
	}

	// The last thing that happens, since the handler may destroy the object.
	void finish(Result result) {
		auto handler = std::move(done);
		if (handler) handler(result);
	}

	Order order;
	Package package;
	PackageFolder folder;
	std::function<void(int)> progress;
	std::function<void(Result)> done;
	int request = 0;
	int told = -1;
	Ref<void> awaited = the<Loop>().awaitAnswer();
	Ref<void> turns = the<Loop>().everyTurn([this] { update(); });
	std::stop_source stop;
	/// The last member: its end waits for the work on the others.
	std::future<std::string> work;
};

PackageDownload::PackageDownload(Order order, std::function<void(int)> progress, std::function<void(Result)> done)
    : inside(std::make_unique<Inside>(std::move(order), std::move(progress), std::move(done))) {
	inside->fetch({.url = inside->order.versionFile}, &Inside::checkVersion);
}

PackageDownload::~PackageDownload() = default;

} // namespace engine
