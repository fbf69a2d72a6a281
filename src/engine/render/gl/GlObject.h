#pragma once

namespace Quenlo::Engine {

/// Owns one object of the graphics driver. It may outlive the context it was made in: it then reads as empty.
class GlObject {
public:
    enum class Kind { Buffer, Texture, VertexArray, Framebuffer, Renderbuffer, Program };

    GlObject() = default;
    /// Makes the object, and the context if there is none yet.
    explicit GlObject(Kind kind);
    GlObject(GlObject&& other) noexcept;
    GlObject& operator=(GlObject&& other) noexcept;
    ~GlObject();

    explicit operator bool() const;
    unsigned GetName() const { return name; }

private:
    Kind kind = Kind::Buffer;
    unsigned name = 0;
    int contextId = 0;
};

} // namespace Quenlo::Engine
