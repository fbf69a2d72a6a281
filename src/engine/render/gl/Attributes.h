#pragma once

#include "engine/render/gl/GlObject.h"

#include <GLES3/gl3.h>

#include <cstddef>
#include <ranges>

namespace Quenlo::Engine {

/// Three rows of a matrix, and a tint.
constexpr GLuint InstanceAttributeCount = 4;

/// The inputs of every vertex shader, as content/shaders/include/geometry.glsl numbers them.
enum Attribute : GLuint {
    PositionAttribute,
    ColorAttribute,
    UvAttribute,
    ExtraAttribute,
    NormalAttribute,
    JointsAttribute,
    WeightsAttribute,
    FirstInstanceAttribute,
    SwellAttribute = FirstInstanceAttribute + InstanceAttributeCount,
};

/// Feeds an attribute from the bound buffer. Whole numbers are read as fractions, except for joint numbers.
inline void PointAttribute(GLuint attribute, int components, GLenum type, std::size_t stride, std::size_t offset) {
    const bool normalized = type != GL_FLOAT && attribute != JointsAttribute;
    glEnableVertexAttribArray(attribute);
    glVertexAttribPointer(attribute, components, type, normalized, static_cast<GLsizei>(stride),
                          reinterpret_cast<const void*>(offset));
}

/// Makes and binds a vertex array whose instance attributes advance once per instance.
inline GlObject MakeVertexLayout() {
    GlObject layout(GlObject::Kind::VertexArray);
    glBindVertexArray(layout.GetName());
    for (GLuint index = 0; index < InstanceAttributeCount; ++index)
        glVertexAttribDivisor(FirstInstanceAttribute + index, 1);
    return layout;
}

/// Replaces what a buffer holds, making the buffer if need be, and leaves it bound.
template <std::ranges::contiguous_range Elements>
void FillBuffer(GlObject& buffer, GLenum target, const Elements& elements, GLenum usage) {
    if (!buffer)
        buffer = GlObject(GlObject::Kind::Buffer);
    glBindBuffer(target, buffer.GetName());
    glBufferData(target, static_cast<GLsizeiptr>(elements.size() * sizeof(elements[0])), elements.data(), usage);
}

} // namespace Quenlo::Engine
