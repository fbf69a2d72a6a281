#pragma once

#include <chrono>
#include <condition_variable>
#include <deque>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

namespace Quenlo {

/// A real HTTP server on 127.0.0.1 that answers as a test tells it to and records what it was asked.
/// It listens from construction to destruction; a path that was given no answer gets a 404.
class LoopbackServer {
public:
    struct Answer {
        int Status = 200;
        std::string Body;
        std::map<std::string, std::string> Headers;
        /// Real time. Destroying the server cuts the wait short, so a long delay stands for "never".
        std::chrono::milliseconds Delay{0};
        /// Announces the whole body but hangs up after this many bytes of it.
        std::optional<size_t> CutOffAfter;
    };

    struct Request {
        std::string Method;
        std::string Path;
        /// What follows the question mark, undecoded.
        std::string Query;
        /// Names are in lower case.
        std::map<std::string, std::string> Headers;
        std::string Body;
    };

    LoopbackServer();
    ~LoopbackServer();

    /// The full address of a path such as "/items/1".
    std::string GetUrl(const std::string& path = "") const;

    /// Answers every request for the path so, in place of what was set before.
    void Serve(const std::string& path, Answer answer);

    /// Gives the answers in turn, and the last one from then on.
    void ServeInTurn(const std::string& path, std::deque<Answer> answersInTurn);

    /// In order of arrival. A request is recorded before its answer is delayed or sent.
    std::vector<Request> GetRequests() const;

private:
    void AcceptConnections();
    void Converse(int connection);
    Answer RecordAndChooseAnswer(const Request& request);
    bool WaitUnlessClosing(std::chrono::milliseconds delay);

    int listener = -1;
    int port = 0;
    std::thread acceptor;
    std::vector<std::thread> conversations;
    std::vector<int> connections;

    mutable std::mutex mutex;
    std::condition_variable closingChanged;
    bool isClosing = false;
    std::map<std::string, std::deque<Answer>> answers;
    std::vector<Request> requests;
};

} // namespace Quenlo
