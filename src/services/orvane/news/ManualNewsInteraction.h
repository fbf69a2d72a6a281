#pragma once

#include "core/tasks/Task.h"

#include <cstddef>
#include <memory>
#include <string>
#include <vector>

namespace Quenlo::Orvane {

/// One picture of the news button, which a worker reads from its file.
class ManualNewsButtonHandler : public Trackable {
public:
    /// The file's path on the device.
    const std::string ButtonImgUrl;

    explicit ManualNewsButtonHandler(std::string buttonImgUrl);

    bool IsDone() const { return isDone; }
    /// Empty until it is done, and when the file is missing or unreadable.
    const std::vector<std::byte>& GetButtonImageData() const { return buttonImageData; }

private:
    Task<> Read();

    std::vector<std::byte> buttonImageData;
    bool isDone = false;
};

/// Carries the current picture to the news button.
class ManualNewsInteraction : public Trackable {
public:
    /// Null when there is no picture, and while a new one is being read. It is the same handler while the path is.
    std::shared_ptr<const ManualNewsButtonHandler> GetButtonHandler() const;

    /// A blank path takes the picture away.
    void SetButtonImage(const std::string& path);

private:
    std::shared_ptr<ManualNewsButtonHandler> currentButtonHandler;
};

} // namespace Quenlo::Orvane
