/*
 * Reads the news button's picture on a worker and hands it out once reading has ended. Each new
 * path gets a new handler that starts reading when constructed, so a late result for an old path
 * cannot replace the newer picture.
 */
#include "services/orvane/news/ManualNewsInteraction.h"

#include "core/bytes/Files.h"
#include "core/errors/Exceptions.h"
#include "core/tasks/Workers.h"
#include "core/text/Strings.h"

namespace Quenlo::Orvane {
namespace {

std::vector<std::byte> ReadOrNothing(const std::string& path) {
    try {
        return ReadFile(path);
    } catch (const IOException&) {
        return {};
    }
}

} // namespace

ManualNewsButtonHandler::ManualNewsButtonHandler(std::string buttonImgUrl) : ButtonImgUrl(std::move(buttonImgUrl)) {
    Read().Detach();
}

Task<> ManualNewsButtonHandler::Read() {
    auto reading = Workers::Run([path = ButtonImgUrl] { return ReadOrNothing(path); });
    buttonImageData = co_await reading;
    // Set after the bytes, and also when the file could not be read, so a finished handler may be
    // empty.
    isDone = true;
}

std::shared_ptr<const ManualNewsButtonHandler> ManualNewsInteraction::GetButtonHandler() const {
    return currentButtonHandler && currentButtonHandler->IsDone() ? currentButtonHandler : nullptr;
}

void ManualNewsInteraction::SetButtonImage(const std::string& path) {
    if (IsBlank(path))
        currentButtonHandler = nullptr;
    else if (!currentButtonHandler || currentButtonHandler->ButtonImgUrl != path)
        currentButtonHandler = std::make_shared<ManualNewsButtonHandler>(path);
}

} // namespace Quenlo::Orvane
