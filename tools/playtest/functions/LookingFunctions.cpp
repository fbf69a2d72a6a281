/*
 * Lets a script look at the game: which texts and buttons can be seen, what the light and camera
 * are set to, pictures and films, and how long frames take. Most of it is read from the scene or
 * the session at the time of the call. The close-ups differ, as their watch has to follow the
 * frames between calls. The JSON functions for scripts are defined here too, and gathered into one
 * Lua table at the end.
 */
#include "core/text/Strings.h"
#include "engine/platform/MemoryUsage.h"
#include "engine/platform/Screen.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/Rendering.h"
#include "engine/render/assets/Shader.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/controls/UiControl.h"
#include "engine/ui/text/RichText.h"
#include "playtest/LensWatch.h"
#include "playtest/Misfits.h"
#include "playtest/Session.h"
#include "playtest/Targets.h"
#include "playtest/functions/Functions.h"
#include "shell/localization/LocalizationLogger.h"

#include <fmt/format.h>

namespace Quenlo::Playtest {

using namespace Engine;

namespace {

// 1,048,576 bytes, so 52,428,800 resident bytes are told as 50.
constexpr double BytesPerMegabyte = 1 << 20;

// Moves the two functions from the global names into the table, then clears those names. It must
// run after both queries have been defined, or the table would be filled with nil.
constexpr std::string_view GatherJsonFunctions = R"(
    json = { encode = json_encode, decode = json_decode, null = null }
    json_encode, json_decode = nil, nil
)";

// Disabled and blank texts are left out in both cases. With isOffScreenToo it is enough that the
// object is active; otherwise it must have a visible center.
JsonValue ListTexts(bool isOffScreenToo) {
    JsonValue::Array texts;
    for (const Ref<SceneObject>& object : ListSceneObjects())
        for (const Ref<RichText>& text : object->GetComponents<RichText>())
            if (text.Cast<Component>()->IsEnabled() && !IsBlank(text->GetPlainText()) &&
                (isOffScreenToo ? object->IsActiveInHierarchy() : FindVisibleCenter(*object).has_value()))
                texts.emplace_back(text->GetPlainText());
    return texts;
}

JsonValue ListVisibleButtons() {
    JsonValue::Array buttons;
    for (const Ref<SceneObject>& object : ListSceneObjects()) {
        const bool isButton = object->IsActiveInHierarchy() && object->GetComponent<UiControl>();
        if (const std::optional<Vector2> center = isButton ? FindVisibleCenter(*object) : std::nullopt) {
            // Shares of the screen, the same measure that "tap_at" takes, so a script can pass x
            // and y straight on. A center at (250, 1000) on 1000 by 2000 gives 0.25 and 0.5.
            const Vector2 place = *center / Vector2(Screen::GetSize());
            buttons.emplace_back(JsonValue::Members{{"path", object->GetPath()}, {"x", place.x}, {"y", place.y}});
        }
    }
    return buttons;
}

// Draws a frame on request, without the session running one, and finishes it before the counts are
// read.
JsonValue DrawOnce(const Arguments&) {
    Rendering::DrawFrame();
    Rendering::Finish();
    const DrawStatistics& counts = Rendering::GetStatistics();
    return JsonValue::Members{{"triangles", counts.Triangles}, {"draws", counts.Draws}};
}

/// What the world is seen through, whatever is in it.
JsonValue DescribeSurroundings() {
    // Brings the shader globals up to date first, since the values below are read back from them.
    Atmosphere::Current().Publish();
    JsonValue::Members values{{"timeScale", Time::GetTimeScale()}};
    const auto add = [&](const char* name, const Vector4& value) {
        // Three decimals in one text make the values easy to compare: (1, 0.5, 0, 1) becomes
        // "1.000 0.500 0.000 1.000".
        values.emplace_back(name, fmt::format("{:.3f} {:.3f} {:.3f} {:.3f}", value.x, value.y, value.z, value.w));
    };
    for (const char* name : {"_SunDirection", "_SunColor", "_SunShadowStrength", "_AmbientSky", "_AmbientEquator",
                             "_AmbientGround", "_FogColor", "_FogRamp", "_BendingFactor", "_UpdateSpeed"})
        add(name, Shader::Globals().GetVector(name));
    // Without a main camera these two values are left out.
    if (const Ref<Camera> camera = Camera::GetMain()) {
        add("background", camera->BackgroundColor.ToVector());
        values.emplace_back("farClip", camera->FarClip);
    }
    return values;
}

/// The name and a table of options, both of which may be left out.
void StartRecording(Session& session, const Arguments& given) {
    FilmFormat format;
    if (!given[0].IsNull())
        format.Stem = session.GetOptions().OutFolder / given[0].AsText();
    // An option left out keeps the default of FilmFormat, and one below 1 is raised to 1, so
    // "every" given as 0 counts as 1.
    const auto read = [&](std::string_view name, int& value) {
        if (!given[1].IsNull() && !given[1][name].IsNull())
            value = std::max(1, static_cast<int>(given[1][name].AsInteger()));
    };
    read("shrink", format.Shrink);
    read("columns", format.Columns);
    read("rows", format.Rows);
    read("every", format.Every);
    session.StartFilm(format);
}

// The frame figures come from the session's record; memory and the number of objects are measured
// at the time of the call.
JsonValue TakeStatistics(Session& session) {
    JsonValue figures = session.GetFrames().TakeFigures();
    figures.Set("rss_mb", static_cast<double>(MemoryUsage::Measure().ResidentBytes) / BytesPerMegabyte);
    figures.Set("scene_objects", ListSceneObjects().size());
    return figures;
}

/// The watch begins with the first call.
void DefineCloseUps(Session& session) {
    // While it is empty, the frame handler passes it by. The first answer comes from a watch that
    // has not yet seen a frame end, so a script asks once to begin and again later for what was
    // seen.
    const auto watch = std::make_shared<std::optional<LensWatch>>();
    session.OnFrameEnded.Add(&session, [watch] {
        if (*watch)
            (*watch)->Update();
    });
    session.DefineQuery("close_ups", [watch](const Arguments&) {
        if (!*watch)
            watch->emplace();
        return (*watch)->TakeCloseUps();
    });
}

} // namespace

void DefineLookingFunctions(Session& session) {
    session.DefineQuery("visible", [](const Arguments& given) {
        // A name that leads to no object gives false, where "tap" would throw.
        const Ref<SceneObject> target = FindTarget(given[0].AsText());
        return target && FindVisibleCenter(*target);
    });
    // Any argument other than null brings in the texts off screen, even false.
    session.DefineQuery("texts", [](const Arguments& given) { return ListTexts(!given[0].IsNull()); });
    // Nothing here puts the listener back.
    session.DefineCommand("ignore_missing_texts",
                          [](const Arguments&) { LocalizationLogger::GetListener() = nullptr; });
    session.DefineQuery("buttons", [](const Arguments&) { return ListVisibleButtons(); });
    session.DefineQuery("misfits", [](const Arguments&) { return ListMisfits(); });
    session.DefineQuery("shot",
                        [&](const Arguments& given) { return session.SavePicture(given[0].AsText()).string(); });
    session.DefineCommand("record", [&](const Arguments& given) { StartRecording(session, given); });
    session.DefineCommand("stop_recording", [&](const Arguments&) { session.EndFilm(); });
    session.DefineQuery("changes", [&](const Arguments&) { return session.GetFilm().TakeWorstChanges(); });
    session.DefineQuery("draw", DrawOnce);
    session.DefineQuery("surroundings", [](const Arguments&) { return DescribeSurroundings(); });
    session.DefineQuery(
        "long_frames", [&](const Arguments& given) { return session.GetFrames().TakeLongFrames(given[0].AsNumber()); });
    session.DefineQuery("stats", [&](const Arguments&) { return TakeStatistics(session); });

    DefineCloseUps(session);

    session.DefineQuery("json_encode", [](const Arguments& given) { return given[0].ToString(); });
    session.DefineQuery("json_decode", [](const Arguments& given) { return JsonValue::Parse(given[0].AsText()); });
    // Comes last, as it takes up the two functions just defined.
    session.DefineInLua(GatherJsonFunctions);
}

} // namespace Quenlo::Playtest
