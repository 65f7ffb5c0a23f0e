#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Texture.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace engine {

/// Makes the textures of pictures beside the main thread. Each of its threads has singletons of its own, so that
/// whatever painters use there is theirs alone.
class PictureMaker {
public:
	/// A picture on its way. One that nobody holds any more is left out.
	class Job {
	public:
		/// A picture that is shown at this size.
		Job(std::string picturePath, Size newShown, float newPixelsPerUnit)
		    : path(std::move(picturePath))
		    , shown(newShown)
		    , pixelsPerUnit(newPixelsPerUnit) {}
		bool done() const { return state == State::Done; }
		/// The texture, which can be taken once; waits for one that is being made, and makes one that nobody has begun.
		/// Nothing when it can't be made.
		Ref<Texture> take();
		/// The number of its pixels, once it was made.
		double weight() const { return pixels; }

	private:
		friend class PictureMaker;
		enum class State { Waiting, Begun, Done };
		/// Whether it was still waiting, and is the caller's now.
		bool begin();
		void make();

		const std::string path;
		const Size shown;
		const float pixelsPerUnit;
		std::atomic<State> state = State::Waiting;
		Ref<Texture> texture;
		double pixels = 0;
	};

	PictureMaker();

	/// Sets a function that gives the singletons of a thread what is needed there: files, painters and a renderer that
	/// makes textures for the main one. It is called in each thread before the next picture.
	void furnish(std::function<void()> function);
	void begin(const Ref<Job>& job);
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
