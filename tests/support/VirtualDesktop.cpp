/*
 * Starts Xvfb as a child process and points this process's DISPLAY at it. A pipe carries the
 * display number back from the child, and the destructor clears the variables and ends the server.
 * Click drives the pointer through the xdotool command.
 */
#include "support/VirtualDesktop.h"

#include "core/errors/Exceptions.h"

#include <fmt/format.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdlib>

namespace Quenlo {
namespace {

// Returns an empty line if the other side closes without writing, which the constructor takes as a
// failed start.
std::string ReadLine(int descriptor) {
    std::string line;
    for (char letter = 0; read(descriptor, &letter, 1) == 1 && letter != '\n';)
        line += letter;
    return line;
}

} // namespace

VirtualDesktop::VirtualDesktop(bool hasGlx) {
    int ends[2];
    if (pipe(ends) != 0)
        throw IOException("Unable to make a pipe for Xvfb");
    const std::string reportTo = std::to_string(ends[1]);
    server = fork();
    if (server == 0) {
        // Ends the server if the test process dies without running the destructor. The setting
        // survives the exec.
        prctl(PR_SET_PDEATHSIG, SIGTERM);
        execlp("Xvfb", "Xvfb", "-displayfd", reportTo.c_str(), "-screen", "0", "800x1000x24", "-noreset",
               hasGlx ? "+extension" : "-extension", "GLX", nullptr);
        _exit(EXIT_FAILURE);
    }

    // The server finds a free display, and reports its number once it is ready.
    close(ends[1]);
    // Relies on the parent's write end being closed: otherwise a server that exits early would
    // leave this read waiting for ever.
    const std::string display = ReadLine(ends[0]);
    close(ends[0]);
    if (display.empty())
        throw IOException("Unable to start Xvfb");
    setenv("DISPLAY", (":" + display).c_str(), true);
    setenv("SDL_VIDEODRIVER", "x11", true);
}

VirtualDesktop::~VirtualDesktop() {
    unsetenv("DISPLAY");
    unsetenv("SDL_VIDEODRIVER");
    kill(server, SIGTERM);
    waitpid(server, nullptr, 0);
}

void VirtualDesktop::Click(const std::string& windowTitle, glm::ivec2 pixel) const {
    // %1 stands for the first window that the search finds.
    const std::string command =
        fmt::format("xdotool search --name '{}' mousemove --window %1 {} {} click 1", windowTitle, pixel.x, pixel.y);
    if (std::system(command.c_str()) != 0)
        throw IOException("Unable to run: " + command);
}

} // namespace Quenlo
