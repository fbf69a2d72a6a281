/*
 * Compiles shader variants, finds their uniforms and fills these in for each draw. Get keeps one
 * program for each source hash and variant, made on first use and again after the context has
 * changed. FindUniforms sorts the uniforms by type, and Use walks through them, taking the
 * material's value first, then the global one, then a default. SetJoints writes to the program in
 * use, so it has to follow Use.
 */
#include "engine/render/gl/Program.h"

#include "core/errors/Exceptions.h"
#include "core/log/WorkLog.h"
#include "core/object/ProcessWide.h"
#include "engine/render/assets/Material.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>
#include <glm/gtc/type_ptr.hpp>

#include <map>

namespace Quenlo::Engine {
namespace {

// Goes up once a program has linked and its uniforms are found, so failures are left out and a
// program made again counts again.
int compiledCount = 0;

using ReadText = void (*)(GLuint, GLsizei, GLsizei*, GLchar*);

std::string ReadLog(ReadText read, GLuint name) {
    std::array<char, 4096> log{};
    // The array starts as zeros, so a driver that has nothing to say gives an empty string. Longer
    // logs are cut to 4095 characters.
    read(name, log.size(), nullptr, log.data());
    return log.data();
}

/// Returns what the compiler had to say.
std::string AttachStage(GLuint program, GLenum kind, const std::string& glsl) {
    const GLuint stage = glCreateShader(kind);
    const char* text = glsl.c_str();
    glShaderSource(stage, 1, &text, nullptr);
    glCompileShader(stage);
    glAttachShader(program, stage);
    std::string log = ReadLog(glGetShaderInfoLog, stage);
    // Only marks the stage, which lives on while it is attached and goes once DetachStages lets go
    // of it.
    glDeleteShader(stage);
    return log;
}

/// The driver keeps all that it made of a stage for as long as it is attached.
void DetachStages(GLuint program) {
    std::array<GLuint, 2> stages{};
    glGetAttachedShaders(program, stages.size(), nullptr, stages.data());
    for (const GLuint stage : stages)
        glDetachShader(program, stage);
}

struct StandInTextures {
    StandInTextures() { White.Pixels = {255, 255, 255, 255}; }

    Texture White;
    Texture Clear;
};

// Only the alpha of the default matters: (0, 0, 0, 1) still gives white, and an alpha of 0 gives
// clear.
const Texture& StandInTexture(Vector4 color) {
    const StandInTextures& textures = ProcessWide<StandInTextures>();
    return color.a > 0 ? textures.White : textures.Clear;
}

} // namespace

Program& Program::Get(const Shader& shader, ShaderVariant variant) {
    auto& programs = ProcessWide<std::map<std::pair<std::size_t, ShaderVariant>, Program>>();

    const std::pair key(shader.GetSource().Hash, variant);
    auto entry = programs.find(key);
    // An entry from an earlier context reads as empty and is replaced. If the new program fails to
    // compile, the exception comes before the map is touched, so the next call tries again.
    if (entry == programs.end() || !entry->second.object)
        entry = programs.insert_or_assign(key, Program(shader, variant)).first;
    return entry->second;
}

int Program::GetCompiledCount() {
    return compiledCount;
}

void Program::ReleaseCompiler() {
    glReleaseShaderCompiler();
}

Program::Program(const Shader& shader, ShaderVariant variant) {
    const WorkLog::Note note("shader", shader.Name);
    const ShaderSource& source = shader.GetSource();
    const GLuint name = object.GetName();
    std::string log = AttachStage(name, GL_VERTEX_SHADER, source.ToGlsl(ShaderStage::Vertex, variant));
    log += AttachStage(name, GL_FRAGMENT_SHADER, source.ToGlsl(ShaderStage::Fragment, variant));
    glLinkProgram(name);

    GLint linked = GL_FALSE;
    glGetProgramiv(name, GL_LINK_STATUS, &linked);
    // This covers the stages too, as a program cannot link with one that did not compile. Their
    // logs say more than the linker's, which is read only if they are empty.
    if (linked == GL_FALSE) {
        throw InvalidOperationException(fmt::format("The shader '{}' does not compile:\n{}", shader.Name,
                                                    log.empty() ? ReadLog(glGetProgramInfoLog, name) : log));
    }
    DetachStages(name);
    FindUniforms(source);
    ++compiledCount;
}

void Program::FindUniforms(const ShaderSource& source) {
    const GLuint program = object.GetName();
    // Needed for the sampler units below, because glUniform1i writes to the program in use.
    glUseProgram(program);
    // This is -1 in a shader without joints. The loop knows the array by its location, as the
    // driver may list it with [0] after its name.
    jointsLocation = glGetUniformLocation(program, "_JointRows");

    GLint count = 0;
    glGetProgramiv(program, GL_ACTIVE_UNIFORMS, &count);
    for (GLint index = 0; index < count; ++index) {
        std::array<char, 128> name{};
        GLint length = 0;
        Uniform uniform;
        glGetActiveUniform(program, index, name.size(), nullptr, &length, &uniform.Type, name.data());
        uniform.Id = name.data();
        uniform.Location = glGetUniformLocation(program, name.data());
        if (const ShaderSource::Property* property = source.FindProperty(uniform.Id))
            uniform.Default = property->Default;

        if (uniform.Type == GL_SAMPLER_2D) {
            // A sampler's unit is its place in the list: the first reads unit 0, the second unit
            // 1. Use counts its units in the same order, so this is set just once.
            glUniform1i(uniform.Location, static_cast<GLint>(samplers.size()));
            samplers.push_back(uniform);
        } else if (uniform.Type == GL_FLOAT_MAT4) {
            matrices.push_back(uniform);
        } else if (uniform.Location != jointsLocation) {
            vectors.push_back(uniform);
        }
    }
}

void Program::Use(const Material& material, const Texture* mainTexture) {
    glUseProgram(object.GetName());
    const ShaderValues& globals = Shader::Globals();

    for (Uniform& uniform : vectors) {
        const Vector4* value = material.FindVector(uniform.Id);
        value = value != nullptr ? value : globals.FindVector(uniform.Id);
        SendVector(uniform, value != nullptr ? *value : uniform.Default);
    }
    for (const Uniform& uniform : matrices) {
        const Matrix4* value = material.FindMatrix(uniform.Id);
        value = value != nullptr ? value : globals.FindMatrix(uniform.Id);
        // A matrix that nobody has set is sent as the identity.
        glUniformMatrix4fv(uniform.Location, 1, GL_FALSE, glm::value_ptr(value != nullptr ? *value : Matrix4(1)));
    }
    for (GLenum unit = GL_TEXTURE0; const Uniform& uniform : samplers) {
        // The main texture of the draw goes before the material's own, and applies to this one
        // name only.
        const Texture* texture = uniform.Id == Material::MainTexture ? mainTexture : nullptr;
        texture = texture != nullptr ? texture : material.FindTexture(uniform.Id);
        texture = texture != nullptr ? texture : globals.FindTexture(uniform.Id);
        // The unit is chosen first, since Bind works on the active one, even when it has to send
        // the picture.
        glActiveTexture(unit++);
        GpuTexture::Bind(texture != nullptr ? *texture : StandInTexture(uniform.Default));
    }
}

void Program::SendVector(Uniform& uniform, Vector4 value) {
    // A program keeps its uniforms while others are in use, so a value that was sent before still
    // stands.
    if (value == uniform.Sent)
        return;
    uniform.Sent = value;

    // Narrower types read only the first components, so a float takes x. Every type not named here
    // is sent as four floats.
    const auto send = uniform.Type == GL_FLOAT        ? glUniform1fv
                      : uniform.Type == GL_FLOAT_VEC2 ? glUniform2fv
                      : uniform.Type == GL_FLOAT_VEC3 ? glUniform3fv
                                                      : glUniform4fv;
    send(uniform.Location, 1, glm::value_ptr(value));
}

// There must be at least one row, as the first is read without a check. Painter::Draw calls this
// only for items that have joints.
void Program::SetJoints(std::span<const Vector4> rows) const {
    glUniform4fv(jointsLocation, static_cast<GLsizei>(rows.size()), glm::value_ptr(rows.front()));
}

} // namespace Quenlo::Engine
