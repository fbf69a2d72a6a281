#include "engine/platform/Speakers.h"

#include "engine/codec/EncodedMedia.h"

#include <SDL.h>
#include <dlfcn.h>

namespace Quenlo::Engine {
namespace {

/// 46 ms, so that a busy machine does not stutter.
constexpr uint16_t FramesPerRequest = 2048;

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

Speakers::Speakers() {
    SilenceAlsa();
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0)
        return;
    SDL_AudioSpec format{};
    format.freq = SampleRate;
    format.format = AUDIO_F32SYS;
    format.channels = 2;
    format.samples = FramesPerRequest;
    format.callback = &Speakers::Feed;
    format.userdata = this;
    device = SDL_OpenAudioDevice(nullptr, false, &format, nullptr, 0);
}

Speakers::~Speakers() {
    SDL_CloseAudioDevice(device);
    // The next ones then look anew for a sound server.
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool Speakers::AreThere() const {
    return SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED;
}

void Speakers::Play(Mix newMix) {
    mix = std::move(newMix);
    SetPaused(false);
}

void Speakers::SetPaused(bool paused) {
    SDL_PauseAudioDevice(device, paused);
}

void Speakers::Feed(void* speakers, uint8_t* stream, int size) {
    static_cast<Speakers*>(speakers)->mix({reinterpret_cast<float*>(stream), size_t(size) / sizeof(float)});
}

} // namespace Quenlo::Engine
