/*
 * Pins the saved form of the player's data: its short keys, their order and its defaults. Most
 * tests pass text through Restore, which parses it and then runs the repair step that fills gaps,
 * and compare what is written back. A complete save must come back character for character, while
 * a partial one gains only what it lacks.
 */
#include "model/data/VtVantrelUser.h"

#include "core/json/Json.h"

#include <gmock/gmock.h>

namespace Quenlo::Vantrel {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// Parses a save and runs OnRestore on it, as the repairs happen there and not in the parser. The
// result lives in a static that the next call replaces, so a reference from an earlier call must
// not be used after it.
VtVantrelUser& Restore(std::string_view text) {
    static std::unique_ptr<VtVantrelUser> user;
    user = FromJson<std::unique_ptr<VtVantrelUser>>(text);
    user->OnRestore(Orvane::PersistenceType::Disk);
    return *user;
}

TEST(VtVantrelUserTest, ANewPlayerIsWrittenWithEveryKeyInOrder) {
    EXPECT_EQ(ToJson(VtVantrelUser()),
              R"({"hS":0,"nR":0,"tML":0,"lBUD":{"kUDT":"0001-01-01T00:00:00"},"cUD":{"sC":null,"aC":null},)"
              R"("sUD":{"cES":null,"cAS":null,"cUS":null,"cCS":null},"t":{"dTs":["None"]},"s":{"mE":true,"sE":true},)"
              R"("rTA":{"uRTs":0},"nD":{"lAS":-1},"aDSI":1,"tSDIM":0,"lEPM":0,"uS":[],"uEL":[],"cE":0,"uSPL":[],)"
              R"("cVs":{},"rId":null,"cDT":"0001-01-01T00:00:00"})");
}

TEST(VtVantrelUserTest, AVeteranIsWrittenBackAsRead) {
    // The values sit at the edges of their types: 9007199254740993 is 2^53 + 1, which a double
    // cannot hold, -2147483648 is the smallest 32-bit integer, and the time has seven decimals.
    // The empty list under cCS must also stay empty and not be filled in.
    const std::string saved =
        R"({"hS":91234,"nR":57,"tML":9,"lBUD":{"kUDT":"2024-02-29T23:59:59.1234567Z"},)"
        R"("cUD":{"sC":"pello","aC":["brolo","pello"]},)"
        R"("sUD":{"cES":{"pello":"pello_dino","brolo":"brolo_cyber"},"cAS":{"pello":["a"]},"cUS":{"pello":["b"]},)"
        R"("cCS":{"pello":[]}},"t":{"dTs":["None","RunnerFinished"]},"s":{"mE":false,"sE":true},"rTA":{"uRTs":2},)"
        R"("nD":{"lAS":-2147483648},"aDSI":12,"tSDIM":9007199254740993,"lEPM":1.1,"uS":["sticker-0004"],"uEL":[3,1],)"
        R"("cE":1,"uSPL":[3],"cVs":{"keys":{"b":2,"cC":5,"cD":3,"id":"keys"}},"rId":"r","cDT":"2023-01-02T03:04:05Z"})";
    VtVantrelUser& user = Restore(saved);
    // DisplayFps is changed but the text stays the same, since this setting is not written to the
    // save.
    user.Settings.DisplayFps = true;
    EXPECT_EQ(ToJson(user), saved);
}

TEST(VtVantrelUserTest, RestoringFillsOnlyWhatIsMissing) {
    // Each pair is a damaged save and the part that must appear after the repair. A selected
    // character that is empty, or that comes without a list of owned ones, falls back to brolo,
    // while an existing list is kept. In the last case the cES map survives and only its three
    // missing neighbours are filled.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"uEL":[]})", R"("uEL":[1])"},
        {R"({"uEL":null,"cUD":null,"sUD":null,"s":null})", R"("cUD":{"sC":"brolo","aC":["brolo"]})"},
        {R"({"cUD":{"sC":"","aC":["brolo","sefine"]}})", R"("cUD":{"sC":"brolo","aC":["brolo","sefine"]})"},
        {R"({"cUD":{"sC":"sefine"}})", R"("cUD":{"sC":"brolo","aC":["brolo"]})"},
        {R"({"sUD":{"cES":{"pello":"x"}}})", R"("sUD":{"cES":{"pello":"x"},"cAS":{"brolo":["brolo_default"]},)"
                                             R"("cUS":{"brolo":["brolo_default"]},"cCS":{"brolo":["brolo_default"]}})"},
    };
    for (const auto& [saved, repaired] : cases)
        EXPECT_THAT(ToJson(Restore(saved)), HasSubstr(repaired)) << saved;
}

TEST(VtVantrelUserTest, ReadsWhatOtherBuildsMayHaveWritten) {
    const DateTime due = FromJson<DateTime>(R"("2024-05-06T07:08:09Z")");
    // An unknown key is skipped together with its nested value, a repeated key takes its last
    // value, and tutorial steps may be numbers instead of names. The date goes through ToJson
    // first, so its written form must be readable too.
    const VtVantrelUser& user =
        Restore(R"({"new":{"a":[1,{}]},"hS":1,"hS":2,"t":{"dTs":[0,1]},"lBUD":{"kUDT":)" + ToJson(due) + "}}");
    EXPECT_EQ(user.HighScore, 2);
    EXPECT_THAT(user.Tutorial.DoneTutorialSteps, ElementsAre(TutorialStep::None, TutorialStep::RunnerFinished));
    EXPECT_TRUE(user.LootBoxData.KeyUnlockDateTime == due);
}

} // namespace

} // namespace Quenlo::Vantrel
