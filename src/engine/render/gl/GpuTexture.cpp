/*
 * Sends textures to the driver when they are first bound or have changed, either as raw pixels or
 * as encoded bands that are decoded one at a time. A narrow screen gets the half-size bands where
 * there are some. If the screen is wider at a later Bind, Grow fills a second object with the
 * whole picture and then swaps it in. What the driver holds sits in a shared Held, which DropIdle
 * can empty through a process-wide list of weak pointers, and the next Bind then starts afresh.
 */
#include "engine/render/gl/GpuTexture.h"

#include "core/errors/Exceptions.h"
#include "core/log/WorkLog.h"
#include "core/object/ProcessWide.h"
#include "engine/platform/Screen.h"
#include "engine/render/assets/PictureBands.h"
#include "engine/render/assets/Texture.h"
#include "engine/scene/Time.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>

namespace Quenlo::Engine {
namespace {

/// Smaller textures are not worth unpacking twice, and larger ones take too long.
constexpr int FewestDroppedPixels = 512 * 512;
constexpr int MostDroppedPixels = 1024 * 1024;

/// Screens are laid out 1080 pixels wide. On one this narrow, the driver would pick their pictures' first mipmap.
constexpr int WidestHalfSizeScreen = 760;

// Both limits are included: 512x512 and 1024x1024 can be dropped, 512x256 and 2048x1024 stay.
bool IsDroppable(const Texture& texture) {
    const int pixels = texture.Width * texture.Height;
    return !texture.Encoded.empty() && pixels >= FewestDroppedPixels && pixels <= MostDroppedPixels;
}

/// The driver counts rows from the bottom.
void TurnOver(std::vector<std::uint8_t>& pixels, int rows) {
    // Taking at least one row avoids a division by zero for an empty picture.
    const std::size_t rowSize = pixels.size() / std::max(rows, 1);
    const auto start = [&](int row) { return pixels.data() + row * rowSize; };
    // An odd row in the middle stays where it is: of three rows, only the first and the last trade
    // places.
    for (int row = 0; row < rows / 2; ++row)
        std::swap_ranges(start(row), start(row + 1), start(rows - 1 - row));
}

/// Its rows from there up, of a level that is large enough.
void SendPart(int level, int bottom, Image part) {
    // The part is a copy, so the caller's picture keeps its rows from the top. SendMipmaps relies
    // on that when it halves the same picture again.
    TurnOver(part.Bytes, part.Height);
    glTexSubImage2D(GL_TEXTURE_2D, level, 0, bottom, part.Width, part.Height, GL_RGBA, GL_UNSIGNED_BYTE,
                    part.Bytes.data());
}

// Reserves the level without filling it. What it holds is undefined until every row has been sent.
void MakeRoom(int level, glm::ivec2 size) {
    glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA8, size.x, size.y, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
}

bool IsScreenSmall() {
    return Screen::GetWidth() <= WidestHalfSizeScreen;
}

/// A texture without pixels comes out clear.
void SendPixels(const Texture& texture) {
    const glm::ivec2 size(texture.Width, texture.Height);
    std::vector<std::uint8_t> pixels = texture.Pixels;
    const bool alphaOnly = texture.Format == TextureFormat::Alpha;
    // A pixel is one half float in an alpha texture and four bytes otherwise, so 64x64 pixels take
    // 8192 or 16384 bytes.
    const std::size_t rowSize = static_cast<std::size_t>(size.x) * (alphaOnly ? 2 : 4);
    if (!pixels.empty() && pixels.size() != rowSize * size.y) {
        throw InvalidOperationException(fmt::format("The texture '{}' has {} bytes, which does not fit {}x{}",
                                                    texture.Name, pixels.size(), size.x, size.y));
    }

    // Fills a texture without pixels with zeros. Any other already has this size, or the check
    // above would have thrown.
    pixels.resize(rowSize * size.y);
    TurnOver(pixels, size.y);

    // Rows follow each other without padding. Five alpha pixels take 10 bytes, which the driver
    // would by default round up to 12.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexImage2D(GL_TEXTURE_2D, 0, alphaOnly ? GL_R16F : GL_RGBA8, size.x, size.y, 0, alphaOnly ? GL_RED : GL_RGBA,
                 alphaOnly ? GL_HALF_FLOAT : GL_UNSIGNED_BYTE, pixels.data());
    // The values arrive in the red channel. Swizzling makes the shader read white with that value
    // as its alpha.
    if (alphaOnly) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
        for (const GLenum channel : {GL_TEXTURE_SWIZZLE_R, GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_ONE);
    }
}

void SendSampling(const Texture& texture) {
    const GLint wrap = texture.Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    // Blending between two mipmaps would double what every pixel costs.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, texture.Mipmaps ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
}

} // namespace

/// Sends an encoded picture band by band to the texture that is bound. It makes the mipmaps itself: a software
/// rasteriser would first have to compile shaders for them.
class GpuTexture::Sending {
public:
    // The spans do not own their bytes, so the encoded picture must stay in place until the last
    // band is sent.
    Sending(const Texture& texture, std::vector<std::span<const std::byte>> bands, glm::ivec2 size)
        : hasMipmaps(texture.Mipmaps), bands(std::move(bands)), size(size), bottom(size.y) {
        MakeRoom(0, size);
    }

    /// Returns whether the picture is complete.
    bool SendBand() {
        // At least one band must be left, so a caller stops at the first true.
        Image band = Image::Decode(bands[sent]);
        if (hasMipmaps) {
            const Image half = PictureBands::Halve(band);
            next.Bytes.insert(next.Bytes.end(), half.Bytes.begin(), half.Bytes.end());
        }
        // Bands come from the top down while the driver counts from the bottom. A picture of 1024
        // rows in bands of 256 lands at 768, 512, 256 and 0.
        bottom -= band.Height;
        SendPart(0, bottom, std::move(band));
        if (++sent < bands.size())
            return false;
        if (hasMipmaps && size != glm::ivec2(1))
            SendMipmaps();
        return true;
    }

private:
    void SendMipmaps() {
        next.Width = std::max(size.x / 2, 1);
        next.Height = std::max(size.y / 2, 1);
        // A last band of a single row has no pair.
        next.Bytes.resize(static_cast<std::size_t>(next.Width) * next.Height * 4);
        // The chain has to reach 1x1, since a texture that lacks a level is incomplete and cannot
        // be sampled. A picture of 8x4 gets the levels 4x2, 2x1 and 1x1.
        for (int level = 1;; ++level) {
            MakeRoom(level, {next.Width, next.Height});
            SendPart(level, 0, next);
            if (next.Width == 1 && next.Height == 1)
                return;
            next = PictureBands::Halve(next);
        }
    }

    bool hasMipmaps;
    std::vector<std::span<const std::byte>> bands;
    glm::ivec2 size;
    int bottom;
    std::size_t sent = 0;
    Image next;
};

// Rest sends to whatever texture is bound, so Object must be bound before each band.
struct GpuTexture::Growing {
    GlObject Object;
    Sending Rest;
};

unsigned GpuTexture::Bind(const Texture& texture) {
    GpuTexture& gpu = texture.gpu;
    // Held may exist and still own nothing: DropIdle has emptied it, or its object belongs to an
    // earlier context.
    const bool isHeld = gpu.held && gpu.held->Object;
    if (!isHeld) {
        gpu.held = std::make_shared<Held>(GlObject(GlObject::Kind::Texture));
        if (IsDroppable(texture))
            ProcessWide<Droppable>().push_back(gpu.held);
    }
    glBindTexture(GL_TEXTURE_2D, gpu.held->Object.GetName());
    if (!isHeld || gpu.revision != texture.revision)
        gpu.Upload(texture);
    else if (gpu.held->IsHalfSize && !IsScreenSmall())
        gpu.Grow(texture);
    // Set after Grow, which compares the earlier time with the present one to tell the first bind
    // of a frame. The name is read last because Grow may have replaced the object.
    gpu.held->LastDrawTime = Time::GetUnscaledTime();
    return gpu.held->Object.GetName();
}

void GpuTexture::DropIdle(double since) {
    std::erase_if(ProcessWide<Droppable>(), [&](const std::weak_ptr<Held>& candidate) {
        const std::shared_ptr<Held> held = candidate.lock();
        if (held && held->LastDrawTime < since)
            *held = {};
        return !held || !held->Object;
    });
}

void GpuTexture::RefreshMipmaps(const Texture& texture) {
    if (texture.Mipmaps) {
        // Also makes it the texture of the active unit, which is the one that the next call works
        // on.
        Bind(texture);
        glGenerateMipmap(GL_TEXTURE_2D);
    }
}

void GpuTexture::Upload(const Texture& texture) {
    const WorkLog::Note note("texture", texture.Name);
    // Told first, the driver makes room for the mipmaps at once instead of moving the picture later.
    SendSampling(texture);
    if (texture.Encoded.empty()) {
        SendPixels(texture);
        if (texture.Mipmaps)
            glGenerateMipmap(GL_TEXTURE_2D);
    } else {
        const PictureBands::Bands bands = PictureBands::Split(texture.Encoded);
        // With half-size bands and a narrow screen, a picture of 1024x512 is sent as 512x256.
        held->IsHalfSize = !bands.Half.empty() && IsScreenSmall();
        const glm::ivec2 size(texture.Width, texture.Height);
        Sending sending =
            held->IsHalfSize ? Sending(texture, bands.Half, size / 2) : Sending(texture, bands.Whole, size);
        while (!sending.SendBand())
            continue;
    }
    // A larger texture that was under way shows the previous revision, so it is given up.
    held->Larger = nullptr;
    revision = texture.revision;
}

void GpuTexture::Grow(const Texture& texture) {
    // A texture that several draws share is bound several times in a frame but should send only
    // one band. This counts on the unscaled time standing still within a frame.
    const bool isFirstInFrame = held->LastDrawTime < Time::GetUnscaledTime();
    if (MayWaitForPixels && !isFirstInFrame)
        return;

    const WorkLog::Note note("larger texture", texture.Name);
    // If the context has changed since the last band, the object reads as empty and the work
    // begins again from the first band.
    if (held->Larger && held->Larger->Object) {
        glBindTexture(GL_TEXTURE_2D, held->Larger->Object.GetName());
    } else {
        GlObject object(GlObject::Kind::Texture);
        glBindTexture(GL_TEXTURE_2D, object.GetName());
        SendSampling(texture);
        held->Larger =
            std::make_unique<Growing>(std::move(object), Sending(texture, PictureBands::Split(texture.Encoded).Whole,
                                                                 {texture.Width, texture.Height}));
    }
    // Sends one band if the frame may go on with the small texture, and all that are left
    // otherwise.
    bool isComplete;
    do
        isComplete = held->Larger->Rest.SendBand();
    while (!isComplete && !MayWaitForPixels);
    if (isComplete) {
        // The move swaps the two objects, so the small one is now in Larger and is freed with it
        // two lines below.
        held->Object = std::move(held->Larger->Object);
        held->IsHalfSize = false;
        held->Larger = nullptr;
    }
    // The larger object was bound for sending. Until it is complete, the draw has to get the small
    // one back.
    glBindTexture(GL_TEXTURE_2D, held->Object.GetName());
}

} // namespace Quenlo::Engine
