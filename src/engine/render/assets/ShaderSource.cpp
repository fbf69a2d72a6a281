#include "engine/render/assets/ShaderSource.h"

#include "core/bytes/Files.h"
#include "core/containers/IsListed.h"
#include "core/errors/Exceptions.h"
#include "core/text/Parse.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Engine {
namespace {

using Words = std::vector<std::string_view>;
using Paths = std::vector<std::filesystem::path>;

// Separators in a row count as one, so no word is empty. The words are views into the text, which
// has to outlive them.
Words SplitAtAny(std::string_view text, std::string_view separators) {
    Words words;
    for (auto start = text.find_first_not_of(separators); start != text.npos;) {
        const auto end = text.find_first_of(separators, start);
        words.push_back(text.substr(start, end - start));
        start = text.find_first_not_of(separators, end);
    }
    return words;
}

/// The position of the word among the choices, which are listed in the order of their values.
template <typename Value>
Value ReadChoice(std::string_view word, std::initializer_list<std::string_view> choices) {
    const auto choice = std::ranges::find(choices, word);
    if (choice == choices.end())
        throw FormatException(fmt::format("'{}' is not one of {}", word, fmt::join(choices, ", ")));
    // The position becomes the value, so a list has to keep its enum's order, starting from 0. For
    // a bool, \"off\" is 0 and \"on\" is 1.
    return static_cast<Value>(choice - choices.begin());
}

/// Reads `0.5`, `vec4(1)`, `vec2(1, 2)`, `white` or `clear`.
Vector4 ReadInitialValue(std::string_view type, std::string_view text) {
    // `vec2(1, 2)` splits into vec2, 1 and 2. The type is then dropped, which leaves only the
    // numbers.
    Words words = SplitAtAny(text, " (),;\t");
    if (!words.empty() && words.front() == type)
        words.erase(words.begin());
    if (words.empty() || words.size() > 4)
        throw FormatException("a value has one to four numbers");
    // A texture's default is a single number, 0 for clear and 1 for white.
    if (type == "sampler2D")
        return Vector4(ReadChoice<float>(words.front(), {"clear", "white"}));

    Vector4 value(ParseFloat(words.front()));
    // The first number is already in place, so this overwrites from the second component on.
    for (std::size_t index = 1; index < words.size(); ++index)
        value[static_cast<int>(index)] = ParseFloat(words[index]);
    return value;
}

// Adds a file's lines to the text, with each include replaced by that file's own lines. Paths are
// relative to the including file and normalised, so that one file reached by two routes is still
// recognised.
void AppendFile(const std::filesystem::path& path, Paths& filesRead, std::string& text) {
    if (IsListed(filesRead, path))
        return;
    // Listed before its includes are followed, so files that include each other come to an end.
    filesRead.push_back(path);

    const std::string file = ReadTextFile(path);
    for (const std::string_view line : SplitAtAny(file, "\r\n")) {
        const Words words = SplitAtAny(line, " \"");
        if (words.size() >= 2 && words[0] == "#include")
            AppendFile((path.parent_path() / words[1]).lexically_normal(), filesRead, text);
        else
            text += fmt::format("{}\n", line);
    }
}

} // namespace

std::string ShaderSource::ReadFile(const std::filesystem::path& path, Paths* filesRead) {
    Paths files;
    std::string text;
    AppendFile(path.lexically_normal(), files, text);
    if (filesRead != nullptr)
        filesRead->insert(filesRead->end(), files.begin(), files.end());
    return text;
}

// The hash covers the text as given, so even a changed comment changes it.
ShaderSource::ShaderSource(std::string_view text) : Hash(std::hash<std::string_view>()(text)) {
    for (const std::string_view line : SplitAtAny(text, "\r\n")) {
        try {
            ReadLine(line.substr(0, line.find("//")));
        } catch (const FormatException& error) {
            throw FormatException(fmt::format("In the shader line \"{}\": {}", line, error.what()));
        }
    }
}

void ShaderSource::ReadLine(std::string_view line) {
    const Words words = SplitAtAny(line, " \t=");
    if (words.empty())
        return;

    const auto equals = line.find('=');
    if (words[0] == "#pragma") {
        ReadPragma(words);
    } else if (words[0] == "uniform" && equals != line.npos) {
        // The type and name are the last two words before the equals sign, so qualifiers such as
        // highp may come before them.
        const Words declaration = SplitAtAny(line.substr(0, equals), " \t");
        if (declaration.size() < 3)
            throw FormatException("a property has a type and a name");
        const std::string_view type = declaration[declaration.size() - 2];
        properties.push_back({declaration.back(), ReadInitialValue(type, line.substr(equals + 1))});
        // GLSL ES allows no initial value on a uniform, so the driver gets the declaration without
        // it. A uniform that has none goes into the body as it is, and is no property.
        body += fmt::format("{};\n", line.substr(0, equals));
    } else {
        body += fmt::format("{}\n", line);
    }
}

void ShaderSource::ReadPragma(const Words& words) {
    const std::string_view name = words.size() > 1 ? words[1] : "";
    const std::string_view value = words.back();
    if (name == "keywords")
        Keywords.insert(Keywords.end(), words.begin() + 2, words.end());
    else if (name == "bends")
        Bends = true;
    else if (name == "queue")
        State.Queue = ParseInt(value);
    else if (name == "blend")
        State.Blend = ReadChoice<BlendMode>(value, {"Opaque", "Alpha", "Premultiplied", "Additive", "Multiply"});
    else if (name == "cull")
        State.Cull = ReadChoice<CullMode>(value, {"Back", "Front", "None"});
    else if (name == "depth_write")
        State.DepthWrite = ReadChoice<bool>(value, {"off", "on"});
    else if (name == "depth_test")
        State.DepthTest = ReadChoice<bool>(value, {"off", "on"});
    else
        throw FormatException("there is no such pragma");
}

// Null also for a uniform without an initial value. The pointer leads into this source's own list,
// so it must not outlive the source.
const ShaderSource::Property* ShaderSource::FindProperty(PropertyId id) const {
    const auto property = std::ranges::find(properties, id, &Property::Id);
    return property == properties.end() ? nullptr : &*property;
}

ShaderVariant ShaderSource::GetKeywordBit(std::string_view keyword) const {
    const auto found = std::ranges::find(Keywords, keyword);
    return found == Keywords.end() ? 0 : ShaderVariant{1} << (found - Keywords.begin());
}

// The version has to be the first line, and the defines have to precede the body that tests them.
// `varying` turns into out for the vertex stage and in for the fragment stage, so one declaration
// serves both. With the keywords SKINNED and ROUND, variant 2 defines only ROUND.
std::string ShaderSource::ToGlsl(ShaderStage stage, ShaderVariant variant) const {
    std::string glsl = fmt::format("#version 300 es\nprecision highp float;\nprecision highp sampler2D;\n"
                                   "#define MAX_JOINTS {}\n",
                                   MaxJoints);
    glsl += stage == ShaderStage::Vertex ? "#define VERTEX\n#define varying out\n"
                                         : "#define FRAGMENT\n#define varying in\nout vec4 outColor;\n";
    for (const std::string& keyword : Keywords)
        if ((variant & GetKeywordBit(keyword)) != 0)
            glsl += fmt::format("#define {}\n", keyword);
    return glsl + body;
}

} // namespace Quenlo::Engine
