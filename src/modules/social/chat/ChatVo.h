#pragma once

#include "engine/net/MessageReader.h"

#include <cstdint>
#include <deque>
#include <string>

namespace mirevale::chat {

/// Who hears a line. Unknown kinds are shown like the world's.
enum ChatKind { World = 1, Guild = 2, Cross = 3, System = 10 };

/// Something that somebody said.
struct ChatVo {
	void read(engine::MessageReader& message) {
		std::tie(type, who, name) = message.read<"cks">();
		std::tie(sex, title, vip, timestamp, content, job) = message.read<"chcisc">();
	}

	int type = World;
	engine::Key who;
	std::string name;
	/// 0 for none.
	int sex = 0, title = 0, vip = 0, job = 0;
	/// When it was said, in seconds since 1970.
	int64_t timestamp = 0;
	/// As it was typed, with codes for emoticons; what the system announces is markup.
	std::string content;
};

/// The newest lines that somebody may read.
class ChatLog {
public:
	explicit ChatLog(size_t newMost)
	    : most(newMost) {}

	void add(ChatVo line) {
		lines.push_back(std::move(line));
		if (lines.size() > most) {
			lines.pop_front();
			++first;
		}
	}
	void clear() {
		first += lines.size();
		lines.clear();
		++clearings;
	}

	/// Lines are numbered from the login on, so that readers know which ones are new to them.
	size_t begin() const { return first; }
	size_t end() const { return first + lines.size(); }
	const ChatVo& operator[](size_t number) const { return lines[number - first]; }
	/// How often everything was taken away.
	int cleared() const { return clearings; }

	const size_t most;

private:
	std::deque<ChatVo> lines;
	size_t first = 0;
	int clearings = 0;
};

} // namespace mirevale::chat
