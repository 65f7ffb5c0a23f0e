#pragma once

#include "engine/files/Json.h"

#include <any>
#include <map>
#include <string>

namespace localserver {

/// What the modules keep, of one player or of nobody. Each keeps a record of its own, declared in its own folder, which
/// the others needn't know; it has a name and the form of engine/files/Json.h:
///
///     struct MailState {
///         static constexpr const char* name = "mail";
///         std::vector<Mail> mails;
///         FIELDS(mails);
///     };
///
/// A record stays where it is in memory. What no module asks for, and what a module can't read, is kept as it was.
class States {
public:
	/// The record of a module. When there is none yet, it is made with its first values, and the function may go on
	/// from there.
	template <class State, class Function>
	State& get(Function&& begin) {
		Kept& kept = keptAs(State::name);
		if (!kept.record.has_value()) {
			kept.write = [](const std::any& record, engine::JsonWriter& out) {
				out(State::name, *std::any_cast<State>(&record));
			};
			State& state = kept.record.emplace<State>();
			if (kept.text.empty()) {
				begin(state);
			} else if (!engine::fromJson(kept.text, state)) {
				putAside(State::name, std::move(kept.text));
				begin(state);
			}
			kept.text.clear();
		}
		auto* state = std::any_cast<State>(&kept.record);
		if (!state) reportClash(State::name);
		return *state;
	}

	void writeFields(engine::JsonWriter& out) const;
	bool readFields(engine::JsonReader& in);

private:
	struct Kept {
		/// The record as it was read, until its module asks for it.
		std::string text;
		std::any record;
		void (*write)(const std::any&, engine::JsonWriter&) = nullptr;
	};

	Kept& keptAs(const char* name);
	void putAside(const std::string& name, std::string text);
	[[noreturn]] static void reportClash(const char* name);

	std::map<std::string, Kept, std::less<>> records;
};

} // namespace localserver
