#pragma once

#include "host/HostContext.h"

namespace Quenlo::Host {

/// Asks at each launch until the player has answered. It never pauses the game, whose screen would leave at that.
class ConsentService final : public Service {
public:
    explicit ConsentService(HostContext& context);

    void Refresh() override;

private:
    void Ask(bool isAwaited);
    bool IsCompliant(std::string_view check) const;

    bool isAnnounced = false;
};

/// One page of news and the picture of its button. The page offers itself until it has been seen.
class NewsService final : public Service {
public:
    explicit NewsService(HostContext& context);

    void Refresh() override;

private:
    /// The picture's file; empty if it cannot be written.
    std::string WriteButtonPicture() const;
    void Open(bool isManual);
    void Finish(bool isManual);

    bool isWanted = false;
    bool isOffered = false;
};

/// Support and the game wall: unavailable unless switched on, and then a plain page each. The gallery of videos has the
/// game's own film.
class ExtraPagesService final : public Service {
public:
    explicit ExtraPagesService(HostContext& context);

    void Refresh() override;

private:
    /// Their screens leave at the pause or the resume.
    void ShowPausing(std::string view);
    void ShowFilm();
    void ShowGameWall();

    bool isGalleryOffered = false;
    bool isGameWallOffered = false;
};

} // namespace Quenlo::Host
