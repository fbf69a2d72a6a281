/*
 * Chooses a decoder by the first bytes of the media. Ogg data is decoded here with stb_vorbis, and
 * everything else goes to the film library, which is therefore not loaded for Ogg sounds. Errors
 * of the Ogg decoder become exceptions both on opening and after each read.
 */
#include "engine/codec/SoundReader.h"

#include "core/bytes/Bytes.h"
#include "core/errors/Exceptions.h"
#include "engine/codec/FilmLibrary.h"

#include <fmt/format.h>

#define STB_VORBIS_HEADER_ONLY
#include <stb/stb_vorbis.h>

namespace Quenlo::Engine {
namespace {

class OggReader : public SoundReader {
public:
    explicit OggReader(EncodedMedia media) : media(std::move(media)), decoder(nullptr, &stb_vorbis_close) {
        int error = VORBIS__no_error;
        // The parameter of the same name has been moved from, hence `this`.
        decoder.reset(stb_vorbis_open_memory(reinterpret_cast<const uint8_t*>(this->media->data()),
                                             static_cast<int>(this->media->size()), &error, nullptr));
        Check(error);
        if (stb_vorbis_get_info(decoder.get()).sample_rate != SampleRate)
            throw FormatException("The sound has another sample rate than the game");
    }

    size_t Read(std::span<int16_t> samples) override {
        const int count = stb_vorbis_get_samples_short_interleaved(decoder.get(), Channels, samples.data(),
                                                                   static_cast<int>(samples.size()));
        Check(stb_vorbis_get_error(decoder.get()));
        // The decoder counts per channel: 512 from each make 1024 values.
        return size_t(count) * Channels;
    }

private:
    static void Check(int error) {
        if (error != VORBIS__no_error)
            throw FormatException(fmt::format("Cannot decode the sound: error {}", error));
    }

    // The decoder reads these bytes in place. Declared before it, they are destroyed after it.
    EncodedMedia media;
    std::unique_ptr<stb_vorbis, decltype(&stb_vorbis_close)> decoder;
};

} // namespace

std::unique_ptr<SoundReader> SoundReader::Open(EncodedMedia media) {
    if (AsText(*media).starts_with("OggS"))
        return std::make_unique<OggReader>(std::move(media));
    return FilmLibrary::Get().OpenSound(std::move(media));
}

} // namespace Quenlo::Engine
