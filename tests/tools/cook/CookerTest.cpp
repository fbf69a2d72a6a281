/*
 * Cooks small made-up content folders and checks the bundles, the faults and the amount of work
 * done. A test writes scripts and pictures with `Write`, cooks them with `CookAll` or `CookFault`,
 * and then loads the results through `Resources` or reads the files themselves. Cooks within a
 * test build on each other through the folders in `settings`, so the order of edits and cooks
 * matters, above all where the counts of work are compared.
 */
#include "core/bytes/Files.h"
#include "engine/application/Application.h"
#include "engine/assets/BundleLayout.h"
#include "engine/assets/Resources.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/assets/Mesh.h"
#include "shell/localization/LocalizationAsset.h"
#include "support/CookTest.h"

#include <malloc.h>

namespace Quenlo::Cook {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::HasSubstr;

// The clear margin of 2 around the square matters to the atlas test, which looks at pixels on both
// sides of its edge.
constexpr std::string_view RedSquare = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8">
    <rect x="2" y="2" width="4" height="4" fill="red"/></svg>)";

class CookerTest : public CookTest {
protected:
    // The keys are paths relative to the folder, and the map sorts them, so two results compare
    // equal whatever order the file system lists them in.
    static std::map<std::string, std::string> ReadAll(const std::filesystem::path& folder) {
        std::map<std::string, std::string> files;
        for (const std::filesystem::directory_entry& entry : std::filesystem::recursive_directory_iterator(folder))
            if (entry.is_regular_file())
                files[entry.path().lexically_relative(folder)] = ReadTextFile(entry);
        return files;
    }

    // Two bundles, art and dock, linked in a chain: the crate names the sign, the sign names a
    // sprite of the atlas, and the atlas takes in a whole folder. The crate also walks a table
    // with `pairs` and draws random numbers, neither of which plain Lua promises to repeat from
    // run to run.
    void WriteSmallGame() const {
        Write("art/icons/red.svg", RedSquare);
        Write("art/kit.lua", R"(return atlas { folder = "./icons" })");
        Write("art/sign.lua", R"(return object { SpriteRenderer { sprite = "art/kit/red" } })");
        Write("dock/_weights.lua", "return { heavy = 9, light = 1, fair = 4 }");
        Write("dock/crate.lua", R"(
            local holds = {}
            for _, weight in pairs(require "./_weights") do
                holds[#holds + 1] = Crate { weight = weight * math.random(100) }
            end
            return Crate { holds = holds, spare = "art/sign" })");
    }
};

// The misspellings in the scripts are deliberate. A message goes from the file to the asset, the
// object and its component, and then the field, as in "a/arm:Winch: hook". The same test asset is
// refused in two ways: `spare` says that there is no such asset, `holds` that it is only for
// tests.
TEST_F(CookerTest, AFaultIsToldWithItsFileAndPlace) {
    Write("tests/dock/sample.lua", "return Crate {}");
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"return Crate { wieght = 1 }", "content/dock/a.lua: dock/a: wieght: Crate has no such field; it has weight"},
        {"return Crate { weight = 'x' }", "content/dock/a.lua: dock/a: weight: expected"},
        {"\nreturn Crat {}", "content/dock/a.lua:2: there is no variable or type 'Crat'"},
        {"count = 1", "content/dock/a.lua:1: 'count' would be a global"},
        {"return os.time()", "there is no variable or type 'os'"},
        {"local crate = Crate {}", "content/dock/a.lua: returns nothing"},
        {"return require 'dock.a'", "files require each other"},
        {"return Crate { 1, weight = 1 }", "content/dock/a.lua: mixes a list with named fields"},
        {"return Crate { holds = { 'dock/b' } }", "dock/a: holds.1: there is no asset \"dock/b\""},
        {"return Crate { spare = 'dock/b' }", "dock/a: spare: there is no asset \"dock/b\""},
        {"return Crate { spare = 'tests/dock/sample' }", "there is no asset \"tests/dock/sample\""},
        {"return Crate { holds = { 'tests/dock/sample' } }", "\"tests/dock/sample\" is only for tests"},
        {"return Crate { label = 'Fragile' }", "label: there is no text key \"Fragile\""},
        {"return Material {}", "shader: is required but not set"},
        {"return object { object 'arm' { Winch { hook = 'hok' } } }", "a/arm:Winch: hook: there is no object \"hok\""},
        {"return object { Winch { partner = 'x' }, object 'x' {} }", "a:Winch: partner: a/x has no Winch"},
        {"return object { Winch { hook = 'x' }, object 'x' {}, object 'x' {} }", "\"x\" may mean a/x or a/x"},
        {"return object { Winch { onRaised = { target = ':Winch', method = 'Tern' } } }",
         "content/dock/a.lua: dock/a: a:Winch: onRaised: Winch has no method \"Tern\""},
        {"return object { Crate {} }", "Crate is not a kind of Component"},
        {"return object { { turns = 1 } }", "item 1 is no component"},
        {"return object { from = object {}, ['/x'] = false }", "there is no object 'x' to change"},
        {"return atlas { sprites = { bad = '<svg' } }", "content/dock/a.lua: dock/a: bad: the SVG cannot be drawn"},
    };
    for (const auto& [script, message] : cases) {
        // Each script replaces the one before, so just one fault is present at a time.
        Write("dock/a.lua", script);
        EXPECT_THAT(CookFault(), HasSubstr(message)) << script;
    }
    // After all these failed cooks there is no output folder, so nothing may be written before the
    // content has passed.
    EXPECT_FALSE(exists(settings.Output));
}

TEST_F(CookerTest, NestedTemplatesKeepTheirOwnLinksAndTakeChanges) {
    // The hook's partner "../.." climbs from the hook over the arm to the crane's root. The root's
    // own "hook" is found by name, although it lies below the arm.
    Write("dock/crane.lua", R"(return object {
        Winch { turns = 1, hook = "hook" },
        object "arm" { object "hook" { Winch { partner = "../.." } }, object "flag" {} },
    })");
    // East changes its copy: it sets a field of the winch, drops the flag and gains a lamp. The
    // `false` in the inner list stands for no item, and the list's other item joins the yard's
    // children.
    Write("dock/yard.lua", R"(
        local crane = require "./crane"
        return object {
            Winch { partner = "east/hook", hook = asset "./crane#flag" },
            object "east" { from = crane, layer = 12, [":Winch"] = { turns = 2 }, ["/flag"] = false, object "lamp" {} },
            { false, object "west" { from = crane } },
        })");
    CookAll();

    const auto yard = Resources::Load<SceneObject>("dock/yard");
    const Ref<Winch> east = yard->Find("east")->GetComponent<Winch>();
    const Ref<Winch> west = yard->Find("west")->GetComponent<Winch>();
    EXPECT_EQ(east->Turns, 2);
    EXPECT_EQ(east->GetOwner().Layer, 12);
    // The link leads to the hook of this copy, not to that of the template.
    EXPECT_EQ(east->Hook->GetPath(), "yard/east/arm/hook");
    EXPECT_FALSE(yard->Find("east/arm/flag"));
    EXPECT_TRUE(yard->Find("east/lamp"));
    // West comes from the same template and must show none of east's changes.
    EXPECT_EQ(west->Turns, 1);
    EXPECT_EQ(west->Hook->GetComponent<Winch>()->Partner, west);
    EXPECT_TRUE(yard->Find("west/arm/flag"));
    // The yard's partner is the winch on east's hook, and the partner of that one is east itself:
    // the links set in the template and in the yard work together.
    EXPECT_EQ(yard->GetComponent<Winch>()->Partner->Partner, east);
    // `asset` links to the crane as an asset of its own, so the flag is still there although east
    // has dropped it.
    EXPECT_EQ(yard->GetComponent<Winch>()->Hook->GetPath(), "crane/arm/flag");
}

TEST_F(CookerTest, DoesOnlyWhatAnEditCallsFor) {
    WriteSmallGame();
    // Files run, descriptions built, assets checked, bundles written.
    EXPECT_THAT(CookAll(), FieldsAre(3, 1, 4, 2));
    EXPECT_THAT(CookAll(), FieldsAre(0, 0, 0, 0));

    Write("dock/_weights.lua", "return { heavy = 10 }");
    // An edit to a required file runs the crate that requires it. The atlas and the art bundle
    // stay as they are.
    EXPECT_THAT(CookAll(), FieldsAre(1, 0, 1, 1));
    // No script changes here. The kit has to run again because the folder it lists has a new
    // picture.
    Write("art/icons/rose.svg", RedSquare);
    EXPECT_THAT(CookAll(), FieldsAre(1, 1, 4, 1));
    // A missing bundle is written again from work already done, without running or checking
    // anything.
    remove(GetBundlePath("dock"));
    EXPECT_THAT(CookAll(), FieldsAre(0, 0, 0, 1));
    remove_all(settings.Work);
    // Without the work folder all scripts run again, but nothing is built, because the finished
    // atlas is kept elsewhere. The new picture makes five assets where there were four at first.
    EXPECT_THAT(CookAll(), FieldsAre(3, 0, 5, 2));
}

TEST_F(CookerTest, NoticesWhatAnEditBreaksElsewhere) {
    WriteSmallGame();
    CookAll();

    // The sprite takes its name from the picture's file, so renaming the picture removes
    // "art/kit/red". The fault has to be told at the sign, whose own file has not changed.
    rename(settings.Content / "art/icons/red.svg", settings.Content / "art/icons/rose.svg");
    EXPECT_THAT(CookFault(),
                HasSubstr("content/art/sign.lua: art/sign: sign:SpriteRenderer: sprite: there is no asset"));
    // Removing the sign cures the first fault and breaks the next link of the chain, the crate's
    // `spare`.
    remove(settings.Content / "art/sign.lua");
    EXPECT_THAT(CookFault(), HasSubstr("content/dock/crate.lua: dock/crate: spare: there is no asset"));
    remove_all(settings.Content / "dock");
    EXPECT_EQ(CookFault(), "");
    // The bundle of the first cook has to go along with its last asset, or the game would still
    // find it.
    EXPECT_FALSE(exists(GetBundlePath("dock")));
}

// The shader's own file stays the same between the cooks, so the second one has to notice the edit
// through the include. The loaded text holds the included lines themselves.
TEST_F(CookerTest, AShaderFollowsItsIncludes) {
    Write("shaders/flat.glsl", "#include \"include/tint.glsl\"\n");
    Write("shaders/include/tint.glsl", "// red\n");
    CookAll();
    Write("shaders/include/tint.glsl", "// blue\n");
    CookAll();
    EXPECT_THAT(Resources::Load<Shader>("shaders/flat")->Text, HasSubstr("blue"));
}

TEST_F(CookerTest, CleanCooksGiveTheSameBytes) {
    WriteSmallGame();
    // Adds an encoded film to the small game, so that the video is held to the same rule as the
    // scripts' random numbers and table order.
    Write("art/film.lua", R"(
        local function draw(t)
            return each(12, function(i)
                return ('<circle cx="%f" cy="%d" r="7" fill="#%06x"/>'):format(i * 37 * (1 + t / 4) % 80, i * 6, i * 0x14c7e3)
            end)
        end
        return require("lib.film").make { File = "Balls.mp4", Width = 80, Height = 80, { Length = 1, Draw = draw } })");
    // Fresh memory is filled differently for each cook, so that a library that reads it shows.
    mallopt(M_PERTURB, 1);
    CookAll();
    const auto first = ReadAll(settings.Output);
    // The cache has to go too, or the second cook would reuse built results and prove nothing
    // about building them.
    for (const std::filesystem::path& folder : {settings.Output, settings.Work, settings.Cache})
        remove_all(folder);
    mallopt(M_PERTURB, 190);
    CookAll();
    mallopt(M_PERTURB, 0);
    // Compared as a plain truth value, so that a difference does not print whole binary files.
    EXPECT_TRUE(ReadAll(settings.Output) == first);
}

TEST_F(CookerTest, TestContentReachesTheGamesButStaysOutOfItsCatalog) {
    Write("dock/crate.lua", "return Crate { weight = 5 }");
    Write("tests/dock/sample.lua", R"(return Crate { holds = { "dock/crate" } })");
    CookAll();

    // The catalog is compared as a whole, so a trace of the test asset or its bundle would fail
    // here.
    EXPECT_EQ(ReadTextFile(BundleLayout::GetCatalogPath(settings.Output)),
              R"({"assets":[{"guid":")" + GuidOfPath("dock/crate") +
                  R"(","bundle":0}],"bundles":[{"id":0,"name":"dock"}]})");
    // Assets are looked up under this path, so it has to change before the load. The sample sets
    // no weight of its own: the 5 comes from the crate it holds, across the border between test
    // and game content.
    Application::GetSettings().StreamingAssetsPath = settings.TestOutput;
    EXPECT_EQ(Resources::Load<Crate>("tests/dock/sample")->TotalWeight, 5);
}

// Two files describe the same picture in the same words. It is built once, and both sprites share
// the result.
TEST_F(CookerTest, ADescriptionUsedInManyPlacesIsOneAsset) {
    Write("art/red.svg", RedSquare);
    for (const std::string file : {"art/a.lua", "art/b.lua"})
        Write(file, R"(return Sprite { texture = picture "./red.svg" })");
    EXPECT_EQ(CookAll().Built, 1u);
    EXPECT_EQ(Resources::Load<Sprite>("art/a")->Atlas, Resources::Load<Sprite>("art/b")->Atlas);
}

TEST_F(CookerTest, AMeshIsStoredSmallAndLoadsWhole) {
    // The sphere lies 100 away from the origin with a radius of 2, so positions stored with an
    // error that grows with the distance would fail the tolerance of 0.001 below.
    Write("art/ball.lua", R"(return build("mesh", { triangles = { 500, 2000 }, joints = { { id = "Root" } },
        children = { SphereShape { radius = 2, at = { 0, 0, -100 }, gloss = 0.6 } } }))");
    CookAll();
    const auto ball = Resources::Load<Mesh>("art/ball")->UnpackLevel(0);

    // Without this, a mesh with no vertices would pass the loop unchecked.
    ASSERT_GT(ball->Positions.size(), 500u);
    // Positions, normals and weights alone would take 40 bytes a vertex as plain floats. The whole
    // bundle has to stay below 28.
    EXPECT_LT(file_size(GetBundlePath("art")), ball->Positions.size() * 28);
    for (size_t vertex = 0; vertex < ball->Positions.size(); ++vertex) {
        const Vector3 outwards = ball->Positions[vertex] - Vector3(0, 0, -100);
        ASSERT_NEAR(glm::length(outwards), 2, 0.001f);
        // Dividing by the radius of 2 makes the outward direction a unit vector, which is the true
        // normal of a sphere.
        ASSERT_LT(glm::distance(ball->Normals.at(vertex), outwards / 2.f), 0.05f);
        ASSERT_FLOAT_EQ(ball->Finishes.at(vertex).x, 0.6f);
        // There is a single joint, so it carries the full weight.
        ASSERT_EQ(ball->Weights.at(vertex), Vector4(1, 0, 0, 0));
    }
}

TEST_F(CookerTest, AtlasSpritesAreUprightPaddedAndWithoutDarkFringes) {
    Write("art/red.svg", RedSquare);
    Write("art/kit.lua", R"(return atlas { scale = 2, sprites = {
        red = "./red.svg",
        flag = { svg(4, 12, '<path d="M0 0h4v6H0" fill="blue"/><path d="M0 6h4v6H0" fill="lime"/>'), border = { 1, 2, 1, 3 } },
    } })");
    CookAll();
    const auto flag = Resources::Load<Sprite>("art/kit/flag");
    const auto red = Resources::Load<Sprite>("art/kit/red");
    const Image atlas = Image::Decode(flag->Atlas->Encoded);
    // Counts from the sprite's lower left corner. The image's rows run from the top, so the height
    // has to be turned over.
    const auto pixel = [&](const Sprite& sprite, int right, int up) {
        return atlas.GetPixel(sprite.Area.X + right, atlas.Height - 1 - (sprite.Area.Y + up));
    };

    // Scale 2 makes 8 by 24 pixels of the 4 by 12 picture, and doubles the border as well.
    EXPECT_EQ(flag->Area.GetSize(), Vector2(8, 24));
    EXPECT_EQ(flag->Border, Vector4(2, 4, 2, 6));
    // Two pixels outside the lower left and upper right corners the edge colours go on, so that
    // filtering at the rim takes in no neighbour. Lime lies at the bottom and blue at the top,
    // which also shows that the flag is upright.
    EXPECT_EQ(pixel(*flag, -2, -2), PackedColor(0, 255, 0));
    EXPECT_EQ(pixel(*flag, 9, 25), PackedColor(0, 0, 255));
    EXPECT_EQ(pixel(*red, 4, 4), PackedColor(255, 0, 0));
    // The square begins at pixel 4, twice its margin of 2. The clear pixel beside it is still red,
    // since a black one would darken the edge when the two are blended.
    EXPECT_EQ(pixel(*red, 3, 3), PackedColor(255, 0, 0, 0));
}

TEST_F(CookerTest, TextsBecomeOneTablePerLanguageAndMustBeComplete) {
    Write("words.lua", R"(return require("lib.texts").tables("texts", { "en", "es" }))");
    // The label is a text key, which has to be found in the tables made from the texts folder.
    Write("dock/crate.lua", R"(return Crate { label = "Up" })");
    Write("texts/a.lua", R"(return { Up = { en = "Up", es = "Arriba" } })");
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"return { Kg = { en = 'kg' } }", "texts/b.lua: 'Kg' has no text in 'es'"},
        {"return { Kg = { en = '{0} kg', es = 'kg' } }", "has other placeholders in 'es'"},
        {"return { Up = { en = 'Up', es = 'Sube' } }", "'Up' is in texts/a.lua too"},
    };
    for (const auto& [script, message] : cases) {
        Write("texts/b.lua", script);
        EXPECT_THAT(CookFault(), HasSubstr(message));
    }

    // Another number format is allowed, as the placeholder is still number 0.
    Write("texts/b.lua", "return { Kg = { en = '{0} kg', es = '{0:N0} kilos' } }");
    CookAll();
    // Keys are sorted across files: "Kg" from b.lua comes before "Up" from a.lua. The language
    // table keeps the same order, so a key and its text share an index.
    EXPECT_THAT(Resources::Load<LocalizationAsset>("words/key")->Values, ElementsAre("Kg", "Up"));
    EXPECT_THAT(Resources::Load<LocalizationAsset>("words/es")->Values, ElementsAre("{0:N0} kilos", "Arriba"));
}

} // namespace
} // namespace Quenlo::Cook
