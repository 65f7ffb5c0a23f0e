#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace engine {

/// Decodes and paints pictures beside the main thread. Each of its threads has singletons of its own, so that whatever
/// painters use there is theirs alone.
class PictureMaker {
public:
	/// A picture on its way. One that nobody holds any more is left out.
	class Job {
	public:
		Job(std::string picturePath, float newPixelsPerUnit)
		    : path(std::move(picturePath))
		    , pixelsPerUnit(newPixelsPerUnit) {}
		bool done() const { return state == State::Done; }
		/// The picture, which can be taken once; waits for one that is being made. Nothing when it can't be made, or
		/// wasn't begun yet: then nobody else makes it.
		std::optional<Image> take();

	private:
		friend class PictureMaker;
		enum class State { Waiting, Begun, Done };
		/// Whether it was still waiting, and is the caller's now.
		bool begin();
		void make();

		const std::string path;
		const float pixelsPerUnit;
		std::atomic<State> state = State::Waiting;
		std::optional<Image> image;
	};

	PictureMaker();

	/// Sets a function that gives the singletons of a thread what painters need there: files and the painters
	/// themselves. It is called in each thread before the next picture.
	void furnish(std::function<void()> function);
	Ref<Job> begin(std::string path, float pixelsPerUnit);
	/// Makes a picture before all that aren't seen yet.
	void hurry(const Ref<Job>& job);

private:
	void work(const std::stop_token& stop);

	std::mutex lock;
	std::condition_variable_any more;
	std::deque<std::weak_ptr<Job>> seen, unseen;
	Ref<std::function<void()>> furnishing;
	/// The last member: its end waits for the work on the others.
	std::vector<std::jthread> threads;
};

} // namespace engine
