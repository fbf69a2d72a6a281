/*
 * Exposes the saved game to kills, damage, missing permission, vanishing files and rival
 * instances, and checks what the next launch finds. A launch is the life of one Storage: opening
 * it reads the folder and takes hold of it, committing saves, and destruction saves what is left.
 * Whatever ends a process is done in a child, by fork or by a death test, and the parent then
 * inspects the folder. The last tests run the whole game or its program and look for crash files
 * as well.
 */
#include "host/storage/Storage.h"

#include "boot/Game.h"
#include "core/bytes/Files.h"
#include "core/errors/Exceptions.h"
#include "core/errors/Guarded.h"
#include "core/random/Random.h"
#include "core/text/Strings.h"
#include "host/DesktopHost.h"
#include "host/storage/Database.h"
#include "services/orvane/preferences/Preferences.h"
#include "services/pendra/AndroidPluginManager.h"
#include "support/TemporaryFolder.h"

#include <sqlite3.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <fstream>
#include <thread>

namespace Quenlo::Host {

/// Has a name that a stack trace can show.
void DropTheVase() {
    throw InvalidOperationException("The vase fell");
}

namespace {

using namespace Engine;
using namespace testing;
namespace fs = std::filesystem;

constexpr float FrameTime = 1.f / 60;

class StorageTest : public Test {
protected:
    // The temporary is destroyed at the end of the statement, and nothing commits explicitly, so
    // closing has to save. After two such launches the backup holds the value of the first.
    void SaveInOneLaunch(std::string_view gold) { Storage(folder).Set("game", "gold", gold); }

    std::vector<fs::path> ListFiles(std::string_view start) const {
        std::vector<fs::path> files;
        for (const fs::directory_entry& entry : fs::directory_iterator(folder))
            if (entry.path().filename().string().starts_with(start))
                files.push_back(entry.path());
        return files;
    }

    // Declared first, because the two paths below are initialised from it.
    TemporaryFolder temporary;
    const fs::path folder = temporary.Path();
    const fs::path file = folder / Storage::FileName;
};

/// Every frame moves a coin from one store to another, with a long write between the two halves.
[[noreturn]] void TradeUntilKilled(const fs::path& folder, std::atomic<int>& finishedTrades) {
    Runtime runtime;
    const Ref<DesktopHost> host = DesktopHost::Start(folder);
    Orvane::Preferences wallet("wallet");
    Orvane::Preferences chest("chest");
    OnPhase(FramePhase::Update).Add(host, [&] {
        wallet.Set("coins", wallet.GetInt("coins", 0) - 1);
        // The letter changes with each coin, so every frame has 30,000 new bytes to write and a
        // kill has a good chance of landing inside a save.
        wallet.Set("padding", std::string(30'000, static_cast<char>('a' + chest.GetInt("coins", 0) % 26)));
    });
    OnPhase(FramePhase::LateUpdate).Add(host, [&] { chest.Set("coins", chest.GetInt("coins", 0) + 1); });
    while (true) {
        runtime.Step(FrameTime);
        // Raised after the step has ended, so a trade that is counted here must already be on the
        // disk.
        finishedTrades = chest.GetInt("coins", 0);
    }
}

TEST_F(StorageTest, KillsAtRandomMomentsLeaveWholeFramesAndLoseNone) {
    // An anonymous shared mapping stays common to both processes after the fork, so the parent
    // sees the child's count, and the count outlives the kill.
    void* shared = mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    auto& finishedTrades = *new (shared) std::atomic<int>(0);
    Random random(7);
    for (int round = 0; round < 25; ++round) {
        const int before = finishedTrades;
        const pid_t child = fork();
        if (child == 0)
            TradeUntilKilled(folder, finishedTrades);
        // Every fifth kill comes while the game is still opening its files.
        while (round % 5 != 4 && finishedTrades == before) {
            // The result is 0 while the child is running; anything else means that it ended before
            // it was killed.
            ASSERT_EQ(waitpid(child, nullptr, WNOHANG), 0);
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        std::this_thread::sleep_for(std::chrono::microseconds(random.Next(8000)));
        kill(child, SIGKILL);
        // Waits until the child is really gone, so that it no longer holds the folder when the
        // parent opens it.
        waitpid(child, nullptr, 0);

        const Storage storage(folder);
        ASSERT_FALSE(storage.WasDamaged());
        const int coins = std::stoi(storage.Find("preferences/chest", "coins").value());
        // The halves of a trade must be saved together: 12 coins in the chest require "-12" in the
        // wallet.
        ASSERT_EQ(storage.Find("preferences/wallet", "coins"), std::to_string(-coins));
        // More than the count is fine, as the kill may fall between the save and the counting;
        // less would be a lost frame.
        ASSERT_GE(coins, finishedTrades);
    }
}

TEST_F(StorageTest, TheLogStaysShortAndYetStandsInForAFileThatIsOverwritten) {
    const std::string early(30'000, 'e');
    const fs::path copy = folder / "copy";
    SaveInOneLaunch("7");
    Storage storage(folder);
    storage.Set("game", "early", early);
    for (int save = 0; save < 600; ++save) {
        // 600 saves of 30,000 bytes come to 18 million, far above the limit that the log has to
        // keep.
        storage.Set("game", "padding", std::string(30'000, static_cast<char>('a' + save % 26)));
        storage.Commit();
    }
    EXPECT_LT(fs::file_size(file.string() + "-wal"), 5'000'000);

    fs::create_directory(copy);
    // The backup takes the place of the main file beside the current log, while the game is still
    // open. Together they must yield even the value written before the 600 saves.
    fs::copy_file(folder / Storage::BackupName, copy / Storage::FileName);
    fs::copy_file(file.string() + "-wal", copy / "save.db-wal");
    // Compared inside EXPECT_TRUE, so that a failure does not print 30,000 letters.
    EXPECT_TRUE(Storage(copy).Find("game", "early") == early);
}

TEST_F(StorageTest, ADamagedDatabaseIsKeptAsideAndTheLastGoodLaunchReturns) {
    // From coarse to subtle. An emptied file must not pass for a new game, and a changed letter
    // leaves the size as it was, so the content itself has to be checked.
    const std::pair<const char*, std::function<std::string(std::string)>> damages[] = {
        {"noise", [](std::string bytes) { return std::string(bytes.size(), '?'); }},
        {"cut off", [](std::string bytes) { return bytes.substr(0, bytes.size() / 2); }},
        {"emptied", [](std::string) { return std::string(); }},
        {"one letter", [](std::string bytes) { return Replace(bytes, "newest", "newist"); }},
    };
    for (int count = 0; const auto& [name, damage] : damages) {
        SCOPED_TRACE(name);
        SaveInOneLaunch("backed up");
        SaveInOneLaunch("newest");
        const std::string damaged = damage(ReadTextFile(file));
        WriteFileAtomically(file, damaged);

        const Storage storage(folder);
        EXPECT_TRUE(storage.WasDamaged());
        EXPECT_EQ(storage.Find("game", "gold"), "backed up");
        // The numbers count up over the rounds, from 1 to 4, and each damaged file is kept byte
        // for byte.
        EXPECT_TRUE(ReadTextFile(folder / fmt::format("save.damaged-{}.db", ++count)) == damaged);
    }
}

TEST_F(StorageTest, WithTheBackupDamagedTooTheGameStartsAfreshAndKeepsBoth) {
    WriteFileAtomically(file, std::string(5000, 'a'));
    WriteFileAtomically(folder / Storage::BackupName, std::string(5000, 'b'));
    SaveInOneLaunch("fresh");

    EXPECT_EQ(Storage(folder).Find("game", "gold"), "fresh");
    // The main file is set aside first and the backup second, which gives them their numbers.
    EXPECT_EQ(ReadTextFile(folder / "save.damaged-1.db"), std::string(5000, 'a'));
    EXPECT_EQ(ReadTextFile(folder / "save.damaged-2.db"), std::string(5000, 'b'));
}

TEST_F(StorageTest, AnOlderSaveIsTakenWithoutTheLogOfTheGameThatWasKilled) {
    const auto playUntilKilled = [&] {
        Storage storage(folder);
        for (const char* key : {"a", "b", "c", "d"})
            storage.Set("game", key, std::string(100'000, *key));
        storage.Commit();
        storage.Flush();
        storage.Set("game", "a", "short");
        storage.Commit();
        // Leaves without running destructors, as a kill would, so that the log stays behind
        // unmerged.
        std::_Exit(EXIT_SUCCESS);
    };
    SaveInOneLaunch("7");
    const std::string older = ReadTextFile(file);
    EXPECT_EXIT(playUntilKilled(), ExitedWithCode(EXIT_SUCCESS), "");
    // The old file now lies beside a newer log that was not written for it.
    WriteFileAtomically(file, older);

    const Storage storage(folder);
    EXPECT_EQ(storage.Find("game", "gold"), "7");
    EXPECT_FALSE(storage.WasDamaged());
    // Only the log is set aside. The file itself is good, which is why the storage does not count
    // as damaged.
    EXPECT_THAT(ListFiles("save.damaged"), ElementsAre(folder / "save.damaged-1.db-wal"));
}

TEST_F(StorageTest, WhatANewerGameAddedToTheDatabaseIsLeftAlone) {
    SaveInOneLaunch("7");
    Database(file).Run("ALTER TABLE entries ADD COLUMN device TEXT DEFAULT 'phone'");
    SaveInOneLaunch("8");
    // The entry was saved again after the column was added, and the column must still be there
    // with its default.
    Database(file).Run("SELECT device FROM entries", {}, [](auto row) { EXPECT_EQ(row[0], "phone"); });
    EXPECT_EQ(Storage(folder).Find("game", "gold"), "8");
    EXPECT_THAT(ListFiles("save.damaged"), IsEmpty());
}

/// Permissions do not hold for the superuser.
void BecomeNobody(const fs::path& folder) {
    constexpr uid_t Nobody = 65534;
    // The folder changes hands first, because that is no longer allowed after setuid. There is no
    // way back to the superuser, so this belongs in a child process.
    if (getuid() == 0 && (chown(folder.c_str(), Nobody, Nobody) != 0 || setuid(Nobody) != 0))
        std::_Exit(EXIT_FAILURE);
}

/// Exits with 0 when the saved game can be read but not written, until it is allowed again.
[[noreturn]] void PlayWithoutPermission(const fs::path& folder, bool hasLog) {
    constexpr fs::perms Writing = fs::perms::owner_write;
    BecomeNobody(folder);
    const auto changeAll = [&](fs::perm_options change) {
        fs::permissions(folder, Writing, change);
        for (const fs::directory_entry& entry : fs::directory_iterator(folder))
            fs::permissions(entry, Writing, change);
    };
    Storage(folder).Set("game", "gold", "1");
    // Without a log, opening would have to create one in a folder that cannot be written to, which
    // is a case of its own.
    if (!hasLog)
        fs::remove(folder / "save.db-wal");
    changeAll(fs::perm_options::remove);

    Storage storage(folder);
    // Reading must work without permission: "1" is found and becomes "12", which stays in memory
    // for now.
    storage.Set("game", "gold", storage.Find("game", "gold").value() + "2");
    storage.Commit();
    const bool hasFailed = storage.GetWriteFailure().has_value();
    changeAll(fs::perm_options::add);
    storage.Commit();
    // Destructors are skipped, so the "12" that the parent looks for can only come from the second
    // commit.
    std::_Exit(hasFailed ? EXIT_SUCCESS : EXIT_FAILURE);
}

TEST_F(StorageTest, AFolderWithoutPermissionIsReadAndWrittenOnceThatIsGiven) {
    for (const bool hasLog : {true, false}) {
        EXPECT_EXIT(PlayWithoutPermission(folder, hasLog), ExitedWithCode(EXIT_SUCCESS), "Cannot save the game");
        EXPECT_EQ(Storage(folder).Find("game", "gold"), "12");
        // The second round must start without the files of the first.
        for (const fs::path& mine : ListFiles("save"))
            fs::remove(mine);
    }
}

TEST_F(StorageTest, AFolderMayHaveAnyName) {
    // These characters have a meaning in a file URI, so a path pasted into one unescaped would
    // lead elsewhere. The folder does not exist yet either.
    const fs::path odd = folder / "50% of #1?";
    Storage(odd).Set("game", "gold", "7");
    EXPECT_EQ(Storage(odd).Find("game", "gold"), "7");
    EXPECT_TRUE(fs::exists(odd / Storage::FileName));
}

/// Runs the deed in the middle of the next write to a save.
void DuringNextWrite(std::function<void()> deed) {
    using WriteAt = ssize_t(int, const void*, size_t, off_t);
    // Static, because the hook below has to be a plain function pointer and can capture nothing.
    static std::function<void()> due;
    static WriteAt* write = nullptr;
    due = std::move(deed);
    // The hook is installed once per process; later calls merely exchange the deed.
    if (write)
        return;
    sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
    write = reinterpret_cast<WriteAt*>(files->xGetSystemCall(files, "pwrite64"));
    WriteAt* const writeLate = [](int file, const void* bytes, size_t size, off_t offset) {
        // The deed is taken out before it runs, so it happens once, and writes that it causes
        // itself do not start it again.
        if (const auto now = std::exchange(due, nullptr))
            now();
        // The interrupted write then goes on with the descriptor it had, even if the file has lost
        // its name meanwhile.
        return write(file, bytes, size, offset);
    };
    files->xSetSystemCall(files, "pwrite64", reinterpret_cast<sqlite3_syscall_ptr>(writeLate));
}

TEST_F(StorageTest, FilesThatVanishWhilePlayingAreWrittenAnew) {
    const fs::path log = file.string() + "-wal";
    std::vector<std::byte> olderLog;
    const auto deleteFolder = [&] { fs::remove_all(folder); };
    const auto deleteFile = [&] { fs::remove(file); };
    const auto replaceFile = [&] {
        WriteFileAtomically(file, ReadFile(folder / Storage::BackupName));
        fs::remove(log);
    };
    const auto replaceLog = [&] { WriteFileAtomically(log, olderLog); };
    // Unlike the other replacements, this one truncates and fills the very file that the game has
    // open.
    const auto overwriteFile = [&] { std::ofstream(file) << "an older save"; };
    std::unique_ptr<Database> reader;
    const auto replaceByLockedFile = [&] {
        replaceFile();
        // Kept outside the lambda, so that the lock on the new file lasts while the game tries to
        // recover.
        reader = std::make_unique<Database>(file);
        reader->Run("BEGIN EXCLUSIVE");
    };
    SaveInOneLaunch("1");
    {
        Storage storage(folder);
        storage.Set("game", "gold", "2");
        storage.Commit();
        olderLog = ReadFile(log);
    }
    for (const std::function<void()>& vandalize : {std::function<void()>(deleteFolder),
                                                   {deleteFile},
                                                   {replaceFile},
                                                   {replaceLog},
                                                   {overwriteFile},
                                                   {replaceByLockedFile}}) {
        enum class Moment { Between, Writing, Closing };
        // Each of the six deeds strikes between two commits, during a write or during closing,
        // with or without further saving. Closing has just one variant, since nothing can follow
        // it.
        for (const auto& [goesOn, moment] : {std::pair(true, Moment::Between),
                                             {false, Moment::Between},
                                             {true, Moment::Writing},
                                             {false, Moment::Writing},
                                             {false, Moment::Closing}}) {
            SaveInOneLaunch("2");
            // This value is not touched again in the launch that is disturbed, so files written
            // anew must hold everything and not just the latest changes.
            Storage(folder).Set("game", "gems", "5");
            {
                Storage storage(folder);
                storage.Set("game", "gold", "3");
                if (moment == Moment::Writing)
                    DuringNextWrite(vandalize);
                storage.Commit();
                if (moment == Moment::Between)
                    vandalize();
                // Set up after the last commit, so that it strikes in a write made while the
                // storage is being destroyed.
                if (moment == Moment::Closing)
                    DuringNextWrite(vandalize);
                if (goesOn) {
                    storage.Set("game", "gold", "4");
                    storage.Commit();
                    // The game must hold the new files as firmly as the old ones: a second
                    // instance is still refused.
                    EXPECT_THROW(Storage{folder}, IOException);
                }
            }
            const Storage next(folder);
            EXPECT_EQ(next.Find("game", "gold"), goesOn ? "4" : "3");
            EXPECT_EQ(next.Find("game", "gems"), "5");
            EXPECT_FALSE(next.WasDamaged());
        }
    }
}

/// An older save takes the place of the game's while nothing can be written, and the game goes on.
[[noreturn]] void PlayOnWithoutPermission(const fs::path& folder) {
    BecomeNobody(folder);
    const fs::path file = folder / Storage::FileName;
    Storage(folder).Set("game", "gold", "1");
    const std::vector<std::byte> older = ReadFile(file);
    Storage(folder).Set("game", "gold", "2");

    Storage storage(folder);
    WriteFileAtomically(file, older);
    // Without write permission on the folder nothing in it can be renamed or created, so the older
    // save cannot be moved out of the way.
    fs::permissions(folder, fs::perms::owner_write, fs::perm_options::remove);
    // Two attempts, because the second must remember as well that the file in place is not the
    // game's own.
    for (const char* gems : {"3", "4"}) {
        storage.Set("game", "gems", gems);
        storage.Commit();
    }
    fs::permissions(folder, fs::perms::owner_write, fs::perm_options::add);
    storage.Commit();
    std::_Exit(EXIT_SUCCESS);
}

TEST_F(StorageTest, AnOlderSaveThatCouldNotBeSetAsideAtOnceIsNotWrittenTo) {
    EXPECT_EXIT(PlayOnWithoutPermission(folder), ExitedWithCode(EXIT_SUCCESS), "Cannot save the game");
    const Storage next(folder);
    // The older save said "1"; the game's own state from memory has to win.
    EXPECT_EQ(next.Find("game", "gold"), "2");
    EXPECT_EQ(next.Find("game", "gems"), "4");
}

TEST_F(StorageTest, FilesThatAreOnlyTouchedOrMovedWhilePlayingAreNotTakenForDamaged) {
    const auto touch = [&] { fs::last_write_time(file, fs::file_time_type::clock::now() + std::chrono::hours(1)); };
    // The copies have the same content under the same names but are different files from those the
    // game has open.
    const auto copyFolder = [&] {
        fs::rename(folder, folder.string() + ".old");
        fs::copy(folder.string() + ".old", folder);
        fs::remove_all(folder.string() + ".old");
    };
    SaveInOneLaunch("1");
    for (const std::function<void()>& handle : {std::function<void()>(touch), {copyFolder}})
        for (const bool goesOn : {true, false}) {
            {
                Storage storage(folder);
                storage.Set("game", "gold", "3");
                storage.Commit();
                handle();
                // Otherwise the commit below has nothing new to save, and must still leave a whole
                // game behind.
                if (goesOn)
                    storage.Set("game", "gold", "4");
                storage.Commit();
            }
            EXPECT_EQ(Storage(folder).Find("game", "gold"), goesOn ? "4" : "3");
            EXPECT_THAT(ListFiles("save.damaged"), IsEmpty());
        }
}

TEST_F(StorageTest, AFolderThatAnotherGameTookOverIsLeftToIt) {
    Storage storage(folder);
    storage.Set("game", "gold", "3");
    storage.Commit();
    fs::remove_all(folder);
    {
        Storage other(folder);
        other.Set("game", "gold", "9");
        other.Commit();
        // The first game lost its files and would write them anew, but the folder now belongs to
        // the other one.
        storage.Set("game", "gold", "4");
        storage.Commit();
        EXPECT_THAT(storage.GetWriteFailure().value_or(""), HasSubstr("already running"));
    }
    // The first storage is still alive here, yet this opening succeeds: it has no hold on the
    // folder any more, and its "4" was not written.
    EXPECT_EQ(Storage(folder).Find("game", "gold"), "9");
}

/// Runs the real program, and returns what it said.
std::string FailToStart(const fs::path& folder) {
    // Both display variables are taken away, so that no window can open. The paths stand in single
    // quotes and must not contain one themselves.
    const std::string command =
        fmt::format("env -u DISPLAY -u WAYLAND_DISPLAY '{}' --data-dir '{}' 2>'{}'",
                    (ProgramFolder() / "kestrel-quest").string(), folder.string(), (folder / "said").string());
    EXPECT_NE(std::system(command.c_str()), 0);
    return ReadTextFile(folder / "said");
}

TEST_F(StorageTest, ASecondInstanceRefusesToStartAndSaysWhy) {
    Storage first(folder);
    first.Set("game", "gold", "7");
    first.Commit();

    EXPECT_THAT(FailToStart(folder), HasSubstr("already running"));
    EXPECT_THAT(ListFiles("save.damaged"), IsEmpty());
    EXPECT_THAT(ListFiles("crash-"), IsEmpty());
}

TEST_F(StorageTest, AWindowThatCannotBeOpenedIsNoCrash) {
    // The program inherits this variable and finds no video driver of that name.
    setenv("SDL_VIDEODRIVER", "nonesuch", 1);
    EXPECT_THAT(FailToStart(folder), HasSubstr("No display was found"));
    EXPECT_THAT(ListFiles("crash-"), IsEmpty());
}

TEST_F(StorageTest, ASegmentationFaultLeavesItsTraceAndIsTold) {
    // The program runs in the background. The events file is the sign that it is up, the signal
    // then goes to its process, and the last loop waits until the crash has been told.
    const std::string command = fmt::format("cd '{}'; SDL_VIDEODRIVER=offscreen '{}' --data-dir . 2>said & "
                                            "until [ -e events.jsonl ]; do sleep 0.1; done; kill -SEGV $!; "
                                            "until grep -q 'has crashed' said; do sleep 0.1; done",
                                            folder.string(), (ProgramFolder() / "kestrel-quest").string());
    EXPECT_EQ(std::system(command.c_str()), 0);
    EXPECT_THAT(ReadTextFile(ListFiles("crash-").at(0)), HasSubstr("main"));
}

void PlayUntilTheVaseFalls(const fs::path& folder) {
    Vantrel::Game game(folder);
    Orvane::Preferences store("game");
    store.Set("gold", 10);
    // This frame saves the 10 that must still be there after the crash.
    game.GetRuntime().Step(FrameTime);
    OnPhase(FramePhase::Update).Add(&game.GetHost(), [&] {
        // Set in the frame that fails, so it must not reach the disk.
        store.Set("gold", 0);
        DropTheVase();
    });
    game.GetRuntime().Step(FrameTime);
}

TEST_F(StorageTest, AnUncaughtExceptionLeavesOneCrashFileAndNothingOfItsFrame) {
    EXPECT_EXIT(PlayUntilTheVaseFalls(folder), ExitedWithCode(EXIT_FAILURE), "The report is in .*/crash-.*txt");

    const std::vector<fs::path> reports = ListFiles("crash-");
    ASSERT_THAT(reports, SizeIs(1));
    // The trace has to show readable names, both of the function that threw and of the frame it
    // ran in.
    EXPECT_THAT(ReadTextFile(reports[0]),
                AllOf(HasSubstr("The vase fell"), HasSubstr("\n  at Quenlo::Host::DropTheVase()\n"),
                      HasSubstr("\n  at Quenlo::Engine::Runtime::Step(float)\n")));
    EXPECT_EQ(Storage(folder).Find("preferences/game", "gold"), "10");
}

TEST_F(StorageTest, AnExceptionThatNothingCanCatchLeavesACrashFileToo) {
    const auto play = [&] {
        const Vantrel::Game game(folder);
        // The exception cannot leave a noexcept function, so std::terminate is called, and the
        // report must be written from there.
        []() noexcept { DropTheVase(); }();
    };
    EXPECT_EXIT(play(), ExitedWithCode(EXIT_FAILURE), "The report is in");
    EXPECT_THAT(ReadTextFile(ListFiles("crash-").at(0)), HasSubstr("DropTheVase"));
}

TEST_F(StorageTest, AConfigurationThatTheGameCannotStartWithIsDroppedAndTheSaveIsKept) {
    using Pendra::AndroidPluginManager::ActivityCall;
    const std::string document = R"({"from":"web"})";
    const auto crash = [&](bool hasStarted) {
        const Vantrel::Game game(folder);
        // This call marks a launch that came far enough to receive messages; what crashes later is
        // not blamed on the configuration.
        if (hasStarted)
            ActivityCall("readyToReceiveMessages");
        Guarded(DropTheVase);
    };
    const auto loadHeldDocument = [&] {
        const Vantrel::Game game(folder);
        return ActivityCall("loadGridData").AsText();
    };
    SaveInOneLaunch("7");
    // This game closes at the end of the statement and leaves the document for the launches below.
    Vantrel::Game(folder).GetHost().SetConfiguration(document);

    EXPECT_EXIT(crash(true), ExitedWithCode(EXIT_FAILURE), "crashed");
    EXPECT_EQ(loadHeldDocument(), document);
    // The same crash before the game is ready costs the configuration its place. It comes second,
    // because afterwards there is no document left to keep.
    EXPECT_EXIT(crash(false), ExitedWithCode(EXIT_FAILURE), "crashed");
    EXPECT_NE(loadHeldDocument(), document);
    EXPECT_EQ(Storage(folder).Find("game", "gold"), "7");
}

} // namespace
} // namespace Quenlo::Host
