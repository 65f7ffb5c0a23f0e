/*
 * Builds signed packages, unpacks them into a folder through PackageFolder, and fetches them from
 * a local HttpServer. To see what a sudden death leaves behind, a forked child sets
 * changesUntilDeath and works on the folder; rename and unlinkat count down and end it, then the
 * parent calls recover() and compares the files. An update takes two steps, unpack() and then
 * moveIn().
 */
#include "engine/net/Package.h"
#include "engine/base/Log.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/net/HttpServer.h"
#include "engine/net/PackageDownload.h"
#include "engine/net/PackageFolder.h"
#include "tests/engine/WaitFor.h"
#include "tests/support/TempFolder.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace engine;
namespace fs = std::filesystem;
using Contents = std::map<std::string, std::string>;

namespace {
// How many more files the process may rename or remove before it dies; none for a process that lives on.
int changesUntilDeath = -1;
// The count is checked before the change is made, so the fatal change doesn't happen. From 2, two
// changes go through and the third ends the process with 9, the code by which the parent knows
// this death. At -1 nothing is counted.
void countChange() {
	if (changesUntilDeath >= 0 && changesUntilDeath-- == 0) _exit(9);
}
} // namespace

// These stand in for the system's functions in the whole test program.
extern "C" int rename(const char* from, const char* to) noexcept {
	countChange();
	// Calling rename here would call this function again without end. For the same reason unlinkat
	// below goes straight to the system call.
	return ::renameat(AT_FDCWD, from, AT_FDCWD, to);
}
extern "C" int unlinkat(int folder, const char* name, int flags) noexcept {
	countChange();
	return static_cast<int>(::syscall(SYS_unlinkat, folder, name, flags));
}

namespace {
class Packages : public testing::Test {
protected:
	Packages() {
		setLogSink([](std::string_view) {});
		fs::create_directories(folder);
	}
	~Packages() override { setLogSink(nullptr); }

	/// Every file below a folder with its content.
	static Contents contents(const fs::path& path) {
		// Folders themselves aren't listed, so an empty one goes unnoticed. A file that can't be
		// read still gets an entry.
		Contents result;
		for (const auto& entry : fs::recursive_directory_iterator(path))
			if (!entry.is_directory())
				result[fs::relative(entry.path(), path).string()] =
				    Files::readFile(entry.path()).value_or("unreadable");
		return result;
	}
	void apply(const Package& package) {
		PackageFolder updates(folder);
		ASSERT_EQ(updates.unpack(package.archive), "");
		ASSERT_TRUE(updates.moveIn());
	}

	TempFolder temporary;
	fs::path place = temporary.path(), folder = place / "updates";
	PackageKey key = PackageKey::make();
};
} // namespace

TEST_F(Packages, AreGenuineOnlyAsTheyWereSigned) {
	const Package package = Package::build({{"a.txt", "a"}}, 10070, key.secretKey);
	EXPECT_TRUE(package.genuine(key.publicKey));
	EXPECT_FALSE(package.genuine(PackageKey::make().publicKey));
	EXPECT_FALSE(package.genuine("no key"));
	Package changed = package;
	changed.archive[40] ^= 1;
	EXPECT_FALSE(changed.genuine(key.publicKey));
	// Each change starts from the sound package, so there is one fault at a time. The version
	// alone is wrong here: it is signed, too.
	changed = package, changed.version = 10071;
	EXPECT_FALSE(changed.genuine(key.publicKey));
	changed = package, changed.signature = "";
	EXPECT_FALSE(changed.genuine(key.publicKey));
}

TEST_F(Packages, ThatAreHostileChangeNothing) {
	apply(Package::build({{"temp/a.txt", "in use"}}, 1, key.secretKey));
	Contents before = contents(place);
	auto pack = [&](const Contents& files) { return Package::build(files, 2, key.secretKey).archive; };
	// Made as a plain file whose content is a path; once marked as a link, that content is the
	// link's target.
	std::string link = pack({{"link", "/etc/passwd"}});
	// The highest byte of the file's kind in the archive's list of files.
	link[link.find("PK\1\2") + 41] = '\xA1';
	std::string damaged = pack({{"temp/a.txt", "other content"}});
	damaged[damaged.find("other")] = 'O';

	std::vector<std::pair<const char*, std::string>> cases{
	    {"parent", pack({{"../outside.txt", ""}})},
	    {"hidden parent", pack({{"temp/../../outside.txt", ""}})},
	    {"absolute", pack({{(place / "outside.txt").string(), ""}})},
	    {"other separators", pack({{"..\\outside.txt", ""}})},
	    {"drive", pack({{"C:outside.txt", ""}})},
	    {"link", link},
	    {"damaged", damaged},
	    {"cut", damaged.substr(0, damaged.size() / 2)},
	    {"empty", ""},
	    {"file as folder", pack({{"temp/a.txt/b.txt", ""}})},
	    {"too many", pack({{"1", ""}, {"2", ""}, {"3", ""}, {"4", ""}})},
	    {"too large", pack({{"1", std::string(600, ' ')}, {"2", std::string(600, ' ')}})},
	};
	for (const auto& [name, archive] : cases) {
		// Four files exceed the limit of 3, and twice 600 bytes the limit of 1000, though one such
		// file would fit. The other cases hold one small file at most, so they must fail for their
		// own reasons.
		PackageFolder updates(folder, {.files = 3, .bytes = 1000});
		EXPECT_NE(updates.unpack(archive), "") << name;
		updates.recover();
		EXPECT_EQ(contents(place), before) << name;
	}
}

TEST_F(Packages, AreWholeWheneverTheProcessDies) {
	const Package first = Package::build({{"a", "1"}, {"temp/b", "1"}}, 1, key.secretKey);
	const Package second = Package::build({{"a", "2"}, {"temp/c", "2"}}, 2, key.secretKey);
	// temp/b is in the first package only and stays: an update adds and replaces files but removes
	// none.
	const Contents before{{"a", "1"}, {"temp/b", "1"}}, after{{"a", "2"}, {"temp/b", "1"}, {"temp/c", "2"}};
	int deaths = 0;
	bool sawBefore = false, sawAfter = false;
	// The child dies at its first change, next time at its second, and so on, until one lives to
	// the end. With n changes deaths ends as n + 1, so the last check asks for at least 4 changes.
	for (bool died = true; died; ++deaths) {
		fs::remove_all(folder);
		apply(first);
		pid_t child = fork();
		if (child == 0) {
			changesUntilDeath = deaths;
			PackageFolder updates(folder);
			// _exit ends the child at once, without exit handlers and without writing out buffered
			// output copied from the parent.
			_exit(updates.unpack(second.archive).empty() && updates.moveIn() ? 0 : 1);
		}
		int status = 0;
		waitpid(child, &status, 0);
		died = WEXITSTATUS(status) == 9;
		ASSERT_TRUE(died || WEXITSTATUS(status) == 0);

		PackageFolder(folder).recover();
		Contents found = contents(folder);
		sawBefore |= found == before;
		sawAfter |= found == after;
		ASSERT_TRUE(found == before || found == after) << "after " << deaths << " changes";
		EXPECT_EQ(contents(place).size(), found.size()) << "something is left beside the folder";
		apply(second);
		ASSERT_EQ(contents(folder), after);
	}
	EXPECT_TRUE(sawBefore && sawAfter && deaths > 4);
}

TEST_F(Packages, RemovedFoldersStayAway) {
	apply(Package::build({{"a", "1"}, {"b", "1"}}, 1, key.secretKey));
	pid_t child = fork();
	if (child == 0) {
		// The removal breaks off at its third change. recover() has to finish it, not bring the
		// files back.
		changesUntilDeath = 2;
		PackageFolder(folder).remove();
		_exit(0);
	}
	int status = 0;
	waitpid(child, &status, 0);
	ASSERT_EQ(WEXITSTATUS(status), 9);
	PackageFolder(folder).recover();
	EXPECT_TRUE(fs::is_empty(place));
}

TEST_F(Packages, AreFetchedVerifiedAndMovedIn) {
	Singletons program;
	HttpServer server;
	ASSERT_TRUE(server.start());
	Package package = Package::build({{"temp/src/a", std::string(300'000, 'a')}}, 10070, key.secretKey);
	std::string version = "10070\n", signature = package.signature;
	// The reply refers to the string itself, so later assignments to version and signature change
	// what the server gives. An empty string becomes a 404.
	auto serve = [](const std::string& text) {
		return
		    [&text](const HttpServer::Request&) { return HttpReply{.status = text.empty() ? 404 : 200, .body = text}; };
	};
	server.handle("/p.zip", serve(package.archive));
	server.handle("/p.zip.sig", serve(signature));
	server.handle("/version", serve(version));

	using Result = PackageDownload::Result;
	int lastPercent = -1;
	auto fetch = [&](int installed, int offered = 10070, size_t most = 1'000'000) {
		std::string host = fmt::format("http://127.0.0.1:{}", server.port());
		std::optional<Result> result;
		std::unique_ptr<PackageDownload> download;
		download = std::make_unique<PackageDownload>(
		    PackageDownload::Order{host + "/p.zip", host + "/version", installed, offered, most, key.publicKey, folder},
		    [&](int percent) { lastPercent = percent; },
		    [&](Result outcome) {
			    // The result must be stored first: reset() destroys the download, and this
			    // function may go with it.
			    result = outcome;
			    download.reset();
		    });
		auto step = [&] {
			server.update();
			the<Loop>().turn();
		};
		EXPECT_TRUE(waitFor(step, [&] { return result.has_value(); }));
		return result;
	};

	EXPECT_EQ(fetch(10070), Result::NoNewVersion);
	signature[0] = signature[0] == '0' ? '1' : '0';
	EXPECT_EQ(fetch(10069), Result::UnpackError);
	signature = "";
	EXPECT_EQ(fetch(10069), Result::NetworkError);
	version = "<html>";
	EXPECT_EQ(fetch(10069), Result::NetworkError);
	EXPECT_TRUE(contents(folder).empty());

	version = "10070", signature = package.signature;
	// The server still names 10070, so 999999 can't be had. Next the version file agrees with the
	// offer, but the package was signed as 10070 and fails its check.
	EXPECT_EQ(fetch(10069, 999999), Result::NetworkError) << "an old package offered as a new one";
	version = "999999";
	EXPECT_EQ(fetch(10069, 999999), Result::UnpackError) << "which is signed, too";
	version = "10070";
	EXPECT_EQ(fetch(10069, 10070, package.archive.size() - 1), Result::NetworkError) << "larger than announced";
	EXPECT_TRUE(contents(folder).empty());
	EXPECT_EQ(fetch(10069), Result::Success);
	EXPECT_EQ(lastPercent, 100);
	EXPECT_EQ(contents(folder), (Contents{{"temp/src/a", std::string(300'000, 'a')}}));
}
