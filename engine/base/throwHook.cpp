#include "engine/base/Errors.h"

#include <dlfcn.h>

/// Every throw passes here, also those of the standard library; it notes the stack and goes on as usual. This file
/// belongs to each program, because in a shared library the standard one would come first.
extern "C" [[noreturn]] void __cxa_throw(void* error, void* type, void (*destroy)(void*)) {
	using Throw = void (*)(void*, void*, void (*)(void*));
	static const Throw original = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
	engine::noteThrow(__builtin_return_address(0));
	original(error, type, destroy);
	__builtin_unreachable();
}
