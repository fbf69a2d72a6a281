#include "engine/platform/Speakers.h"

#include "engine/codec/EncodedMedia.h"

#include <SDL.h>
#include <dlfcn.h>

#include <algorithm>
#include <mutex>
#include <thread>

namespace Quenlo::Engine {
namespace {

/// Usually a tenth of a second is enough.
constexpr std::chrono::seconds LongestWaitForClosing(1);
/// Usually a twentieth is.
constexpr std::chrono::milliseconds LongestWaitForSilence(300);

/// SDL can start or end its sound on one thread at a time.
std::mutex starting;
std::atomic<int> busyThreads = 0;

template <class Work>
auto RunApart(Work work) {
    std::packaged_task task(std::move(work));
    auto result = task.get_future();
    ++busyThreads;
    std::thread([task = std::move(task)]() mutable {
        std::exchange(task, {})();
        // What SDL keeps for each thread.
        SDL_TLSCleanup();
        --busyThreads;
    }).detach();
    return result;
}

void Ignore(const char* /*file*/, int /*line*/, const char* /*function*/, int /*error*/, const char* /*format*/, ...) {}

/// Without a sound server, ALSA would write a dozen lines to the terminal at each try. SDL brings it along, or not.
void SilenceAlsa() {
    void* const library = dlopen("libasound.so.2", RTLD_LAZY | RTLD_NOLOAD);
    if (library == nullptr)
        return;
    if (void* const setHandler = dlsym(library, "snd_lib_error_set_handler"))
        reinterpret_cast<int (*)(decltype(&Ignore))>(setHandler)(&Ignore);
    dlclose(library);
}

} // namespace

std::future<std::shared_ptr<Speakers>> Speakers::Seek() {
    return RunApart([] { return std::make_shared<Speakers>(); });
}

bool Speakers::AreBusy() {
    return busyThreads > 0;
}

Speakers::Speakers() {
    const std::lock_guard lock(starting);
    SilenceAlsa();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return;
    SDL_AudioSpec format{};
    format.freq = SampleRate;
    format.format = AUDIO_F32SYS;
    format.channels = 2;
    format.samples = SamplesPerRequest;
    format.callback = &Speakers::Feed;
    format.userdata = this;
    device = SDL_OpenAudioDevice(nullptr, false, &format, nullptr, 0);
    // Takes a tenth of a second, which the destructor would have the game wait for.
    if (device == 0)
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Speakers::~Speakers() {
    if (device == 0)
        return;
    const auto latest = std::chrono::steady_clock::now() + LongestWaitForSilence;
    while (!isSilent && AreThere() && std::chrono::steady_clock::now() < latest)
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // Waits for a mix that is under way, and lets no other begin.
    SDL_PauseAudioDevice(device, true);
    const std::future<void> closing = RunApart([device = device] {
        const std::lock_guard lock(starting);
        SDL_CloseAudioDevice(device);
        // The next ones then look anew for a sound server.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    });
    closing.wait_for(LongestWaitForClosing);
}

bool Speakers::AreThere() const {
    return SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED;
}

void Speakers::Play(Mix newMix) {
    mix = std::move(newMix);
    SDL_PauseAudioDevice(device, false);
}

void Speakers::Feed(void* data, uint8_t* stream, int size) {
    auto& speakers = *static_cast<Speakers*>(data);
    const std::span samples(reinterpret_cast<float*>(stream), size_t(size) / sizeof(float));
    speakers.mix(samples);
    speakers.isSilent = std::ranges::all_of(samples, [](float sample) { return sample == 0; });
}

} // namespace Quenlo::Engine
