/*
 * Keeps unanswered messages in the order they were sent, so that the oldest and the latest with an
 * id can be found by searching from either end. Sending prunes the list, an answer takes out at
 * most one entry, and a lost link leaves only the questions, which takeQuestions() then hands
 * over.
 */
#include "core/Requests.h"

namespace mirevale {

void Requests::sent(const engine::MessageWriter& message, bool question, double now) {
	std::erase_if(open, [&](const Request& request) {
		// Age doesn't remove a question here. The same one asked anew replaces its old entry, so
		// it isn't noted twice.
		if (request.question)
			return question && request.message.id() == message.id() && request.message.body() == message.body();
		return now - request.time > patience;
	});
	open.push_back({++number, now, question, message});
}

void Requests::answered(int messageId) {
	auto isOne = [&](const Request& request) { return request.message.id() == messageId; };
	auto latest = std::find_if(open.rbegin(), open.rend(), isOne);
	if (latest == open.rend()) return;
	// Answers come in order. What was asked so long before the latest one has got none, and must not take its answer.
	double since = latest->time - patience;
	// With entries at 1, 8 and 10 seconds, since is 6: the one at 8 goes, the one at 1 stays. The
	// latest itself always fits, so erase() never gets end().
	open.erase(std::find_if(open.begin(), open.end(),
	                        [&](const Request& request) { return isOne(request) && request.time >= since; }));
}

void Requests::linkLost() {
	std::erase_if(open, [](const Request& request) { return !request.question; });
}

std::vector<engine::MessageWriter> Requests::takeQuestions() {
	std::vector<engine::MessageWriter> questions;
	std::erase_if(open, [&](Request& request) {
		if (request.question) questions.push_back(std::move(request.message));
		return request.question;
	});
	return questions;
}

bool Requests::waiting(uint64_t behind, uint64_t last, double now) const {
	return std::any_of(open.begin(), open.end(), [&](const Request& request) {
		return request.number > behind && request.number <= last && now - request.time <= patience;
	});
}

} // namespace mirevale
