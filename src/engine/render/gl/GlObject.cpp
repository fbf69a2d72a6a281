/*
 * Makes and frees driver objects through a table indexed by their kind, and ties each one to the
 * context it was made in. Once another context is current, the object converts to false and its
 * destructor leaves the driver alone, because the new context may use the same number for
 * something else.
 */
#include "engine/render/gl/GlObject.h"

#include "engine/platform/GraphicsContext.h"

#include <GLES3/gl3.h>

#include <array>
#include <utility>

namespace Quenlo::Engine {
namespace {

struct Lifecycle {
    void (*Make)(GLsizei, GLuint*);
    void (*Free)(GLsizei, const GLuint*);
};

/// In the order of GlObject::Kind.
constexpr std::array Lifecycles{
    Lifecycle{glGenBuffers, glDeleteBuffers},
    Lifecycle{glGenTextures, glDeleteTextures},
    Lifecycle{glGenVertexArrays, glDeleteVertexArrays},
    Lifecycle{glGenFramebuffers, glDeleteFramebuffers},
    Lifecycle{glGenRenderbuffers, glDeleteRenderbuffers},
    Lifecycle{[](GLsizei, GLuint* name) { *name = glCreateProgram(); },
              [](GLsizei, const GLuint* name) { glDeleteProgram(*name); }},
};

} // namespace

GlObject::GlObject(Kind kind) : kind(kind) {
    GraphicsContext::Require();
    contextId = GraphicsContext::GetCurrentId();
    Lifecycles[static_cast<std::size_t>(kind)].Make(1, &name);
}

GlObject::GlObject(GlObject&& other) noexcept {
    *this = std::move(other);
}

// Swapping leaves the old object in the source, whose destructor then frees it. Assigning from a
// temporary thus frees the old one when the statement ends.
GlObject& GlObject::operator=(GlObject&& other) noexcept {
    std::swap(kind, other.kind);
    std::swap(name, other.name);
    std::swap(contextId, other.contextId);
    return *this;
}

GlObject::~GlObject() {
    if (*this)
        Lifecycles[static_cast<std::size_t>(kind)].Free(1, &name);
}

GlObject::operator bool() const {
    return name != 0 && contextId == GraphicsContext::GetCurrentId();
}

} // namespace Quenlo::Engine
