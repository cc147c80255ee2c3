/*
 * Makes GL objects on another thread, in a context that shares them with the caller's, or else on
 * the thread that asks for the result.
 */
#include "engine/draw/backend/GlSideContext.h"

#define EGL_NO_X11
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <GLES3/gl3.h>

namespace Engine {

GlSideContext::GlSideContext(bool isWanted) : display(eglGetCurrentDisplay()) {
  if (!isWanted || !display) return;
  const std::string_view extensions = eglQueryString(display, EGL_EXTENSIONS);
  if (extensions.find("EGL_KHR_surfaceless_context") == extensions.npos) return;
  constexpr EGLint Attributes[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
  context = eglCreateContext(display, EGL_NO_CONFIG_KHR, eglGetCurrentContext(), Attributes);
}

GlSideContext::~GlSideContext() {
  if (context) eglDestroyContext(display, context);
}

std::future<unsigned> GlSideContext::Make(std::function<unsigned()> make) {
  if (!context) return std::async(std::launch::deferred, std::move(make));
  return std::async(std::launch::async, [this, make = std::move(make)] {
    // A context can be current on only one thread at a time, so jobs take turns.
    const std::scoped_lock lock(inUse);
    eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context);
    const unsigned name = make();
    // The object must be complete before another context uses its name.
    glFinish();
    eglReleaseThread();
    return name;
  });
}

}  // namespace Engine
