/*
 * Runs a small HTTP server on sockets, with one thread that accepts connections and one more for
 * each connection. A conversation reads one request, records it, picks the answer for its path,
 * waits out the delay, sends and hangs up. The mutex guards the answers, the requests and the
 * closing flag, which the test's thread shares with the conversations. The destructor ends the
 * waits and reads that are still under way before it joins their threads.
 */
#include "common/LoopbackServer.h"

#include "core/errors/Exceptions.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <sstream>

namespace Quenlo {
namespace {

constexpr std::string_view EndOfHead = "\r\n\r\n";

// False when the other side has hung up (0) as well as on an error (-1).
bool ReceiveMore(int connection, std::string& received) {
    char chunk[4096];
    const ssize_t count = recv(connection, chunk, sizeof chunk, 0);
    if (count > 0)
        received.append(chunk, count);
    return count > 0;
}

LoopbackServer::Request ParseHead(const std::string& head) {
    LoopbackServer::Request request;
    std::istringstream lines(head);
    std::string target, line;
    lines >> request.Method >> target;
    std::getline(lines, line);

    const size_t question = target.find('?');
    request.Path = target.substr(0, question);
    request.Query = question == std::string::npos ? "" : target.substr(question + 1);

    // The name ends at the colon and the value at the carriage return; `ignore` then skips the
    // line feed. "Content-Length: 5" becomes "content-length" with "5". The last line has no
    // carriage return, as the head was cut before it, and there the value ends with the text.
    for (std::string name, value; std::getline(lines, name, ':') && std::getline(lines >> std::ws, value, '\r');) {
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
        request.Headers[name] = value;
        lines.ignore();
    }
    return request;
}

std::optional<LoopbackServer::Request> ReceiveRequest(int connection) {
    std::string received;
    // Searches all that has arrived, so an end of head that is split between two reads is found
    // too.
    while (received.find(EndOfHead) == std::string::npos) {
        if (!ReceiveMore(connection, received))
            return std::nullopt;
    }
    const size_t headLength = received.find(EndOfHead);
    LoopbackServer::Request request = ParseHead(received.substr(0, headLength));
    // The read that completed the head may have brought the start of the body, or all of it.
    request.Body = received.substr(headLength + EndOfHead.size());

    const auto length = request.Headers.find("content-length");
    while (length != request.Headers.end() && request.Body.size() < std::stoul(length->second)) {
        if (!ReceiveMore(connection, request.Body))
            return std::nullopt;
    }
    return request;
}

void SendAnswer(int connection, const LoopbackServer::Answer& answer) {
    // Gives the full length even if the body is cut off below, so that the client can tell that
    // bytes are missing.
    std::string text = fmt::format("HTTP/1.1 {} Status\r\nConnection: close\r\nContent-Length: {}\r\n", answer.Status,
                                   answer.Body.size());
    for (const auto& [name, value] : answer.Headers)
        text += fmt::format("{}: {}\r\n", name, value);
    text += "\r\n" + answer.Body.substr(0, answer.CutOffAfter.value_or(std::string::npos));
    // Without the flag, a client that has already hung up would cause a SIGPIPE, which ends the
    // process by default.
    send(connection, text.data(), text.size(), MSG_NOSIGNAL);
}

} // namespace

LoopbackServer::LoopbackServer() : listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    // Port 0 lets the system choose a free port, which `getsockname` reads back below.
    sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    auto* anyAddress = reinterpret_cast<sockaddr*>(&address);
    if (bind(listener, anyAddress, size) != 0 || listen(listener, SOMAXCONN) != 0 ||
        getsockname(listener, anyAddress, &size) != 0) {
        // The destructor does not run when a constructor throws, so the socket has to be closed
        // here.
        close(listener);
        throw IOException("Cannot listen on the loopback interface");
    }
    port = ntohs(address.sin_port);
    acceptor = std::thread(&LoopbackServer::AcceptConnections, this);
}

LoopbackServer::~LoopbackServer() {
    {
        const std::lock_guard lock(mutex);
        isClosing = true;
    }
    closingChanged.notify_all();
    // Makes the waiting `accept4` fail, which ends the acceptor's loop. Only after the join may
    // the two lists be read, because the acceptor fills them without the lock.
    shutdown(listener, SHUT_RDWR);
    acceptor.join();
    close(listener);

    // Wakes conversations that still wait for data. The descriptors are closed after the joins, so
    // that no thread uses a number that the system has given out again.
    for (const int connection : connections)
        shutdown(connection, SHUT_RDWR);
    for (std::thread& conversation : conversations)
        conversation.join();
    for (const int connection : connections)
        close(connection);
}

std::string LoopbackServer::GetUrl(const std::string& path) const {
    return fmt::format("http://127.0.0.1:{}{}", port, path);
}

void LoopbackServer::Serve(const std::string& path, Answer answer) {
    ServeInTurn(path, {std::move(answer)});
}

void LoopbackServer::ServeInTurn(const std::string& path, std::deque<Answer> answersInTurn) {
    const std::lock_guard lock(mutex);
    answers[path] = std::move(answersInTurn);
}

std::vector<LoopbackServer::Request> LoopbackServer::GetRequests() const {
    const std::lock_guard lock(mutex);
    return requests;
}

void LoopbackServer::AcceptConnections() {
    for (int connection; (connection = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
        connections.push_back(connection);
        conversations.emplace_back(&LoopbackServer::Converse, this, connection);
    }
}

void LoopbackServer::Converse(int connection) {
    if (const std::optional<Request> request = ReceiveRequest(connection)) {
        const Answer answer = RecordAndChooseAnswer(*request);
        if (WaitUnlessClosing(answer.Delay))
            SendAnswer(connection, answer);
    }
    // Hangs up without closing: the descriptor stays in `connections`, and the destructor closes
    // it.
    shutdown(connection, SHUT_RDWR);
}

LoopbackServer::Answer LoopbackServer::RecordAndChooseAnswer(const Request& request) {
    const std::lock_guard lock(mutex);
    requests.push_back(request);
    // An unknown path gets an empty queue here, which leads to the 404.
    std::deque<Answer>& waiting = answers[request.Path];
    if (waiting.empty())
        return {.Status = 404};

    Answer answer = waiting.front();
    // The last answer stays in the queue: A and B are given as A, B, B and so on.
    if (waiting.size() > 1)
        waiting.pop_front();
    return answer;
}

bool LoopbackServer::WaitUnlessClosing(std::chrono::milliseconds delay) {
    std::unique_lock lock(mutex);
    // `wait_for` gives the value of the condition, so the result is false once the server is
    // closing. The lock is released during the wait, and other conversations can go on.
    return !closingChanged.wait_for(lock, delay, [this] { return isClosing; });
}

} // namespace Quenlo
