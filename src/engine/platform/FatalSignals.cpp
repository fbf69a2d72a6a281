#include "engine/platform/FatalSignals.h"

#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

#include <csignal>

namespace Quenlo::Engine {
namespace {

constexpr const char* Program = "/proc/self/exe";
constexpr int MaxFrames = 64;

/// Made beforehand, for by then the heap may be broken.
struct Report {
    std::string TraceFile;
    std::vector<std::string> Arguments;
    std::vector<char*> Command;
    /// A stack that is full has no room for the handler.
    std::array<char, 1 << 16> Stack;
};

Report& GetReport() {
    static auto& report = *new Report;
    return report;
}

/// Calls only what is safe in a signal handler. The program that it starts can do as it likes.
void Handle(int signal) {
    const Report& report = GetReport();
    // `fork` would wait for the heap's lock, which the thread that failed may hold.
    if (_Fork() == 0) {
        execv(Program, report.Command.data());
        _exit(EXIT_FAILURE);
    }
    void* frames[MaxFrames];
    const int file = open(report.TraceFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    backtrace_symbols_fd(frames, backtrace(frames, MaxFrames), file);
    raise(signal);
}

} // namespace

void ReportFatalSignals(const std::filesystem::path& traceFile, std::vector<std::string> arguments) {
    Report& report = GetReport();
    report.TraceFile = traceFile;
    report.Arguments = std::move(arguments);
    report.Command = {const_cast<char*>(Program)};
    for (std::string& argument : report.Arguments)
        report.Command.push_back(argument.data());
    report.Command.push_back(nullptr);

    // The first call loads a library.
    void* frame = nullptr;
    backtrace(&frame, 1);

    const stack_t stack{.ss_sp = report.Stack.data(), .ss_flags = 0, .ss_size = report.Stack.size()};
    sigaltstack(&stack, nullptr);
    struct sigaction action{};
    action.sa_handler = &Handle;
    action.sa_flags = SA_ONSTACK | SA_NODEFER | static_cast<int>(SA_RESETHAND);
    for (const int signal : {SIGSEGV, SIGBUS, SIGFPE, SIGILL, SIGABRT})
        sigaction(signal, &action, nullptr);
}

} // namespace Quenlo::Engine
