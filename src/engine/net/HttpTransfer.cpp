/*
 * Carries out one HTTP exchange with libcurl while the calling thread waits. Transfer sets up an
 * easy handle, and Perform drives it through a multi handle, because a stop request can wake that
 * one. Meanwhile AppendToBody collects the body straight into the response, up to the limit.
 * Afterwards the status and headers are read from the handle, and the first cause that applies
 * becomes the error: too long, then a transport failure, then the status.
 */
#include "engine/net/HttpTransfer.h"

#include "core/bytes/Bytes.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>
#include <memory>

namespace Quenlo::Engine {
namespace {

constexpr const char* Protocols = "http,https";
constexpr long MostRedirects = 8;
constexpr int FirstErrorStatus = 400;

struct Release {
    void operator()(curl_slist* list) const { curl_slist_free_all(list); }
};
using HeaderList = std::unique_ptr<curl_slist, Release>;

// A line break would end the header early, and the rest would be sent as a header of its own.
bool HasLineBreak(const HttpHeader& header) {
    return (header.Name + header.Value).find_first_of("\r\n") != std::string::npos;
}

HeaderList MakeHeaderList(const std::vector<HttpHeader>& headers) {
    // Without this, libcurl would wait for the server's leave before sending a long body.
    curl_slist* list = curl_slist_append(nullptr, "Expect:");
    // libcurl copies the text, so the formatted temporary may go at once.
    for (const HttpHeader& header : headers)
        list = curl_slist_append(list, fmt::format("{}: {}", header.Name, header.Value).c_str());
    return HeaderList(list);
}

/// What has arrived of an answer.
struct Body {
    std::vector<std::byte>& Bytes;
    size_t Longest;
    bool IsTooLong = false;
};

// Called for each piece that arrives. With a limit of 10 and 8 bytes held, a piece of 3 makes 11:
// nothing is appended, and the error value ends the transfer.
size_t AppendToBody(char* data, size_t, size_t count, void* target) {
    auto& body = *static_cast<Body*>(target);
    body.IsTooLong = body.Bytes.size() + count > body.Longest;
    if (body.IsTooLong)
        return CURL_WRITEFUNC_ERROR;
    const std::span<const std::byte> received = AsBytes({data, count});
    body.Bytes.insert(body.Bytes.end(), received.begin(), received.end());
    return count;
}

void Configure(CURL* handle, const HttpRequest& request) {
    curl_easy_setopt(handle, CURLOPT_URL, request.Url.c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, Protocols);
    curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, Protocols);
    curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(handle, CURLOPT_MAXREDIRS, MostRedirects);
    curl_easy_setopt(handle, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(handle, CURLOPT_SSL_VERIFYHOST, 2L);
    // Keeps libcurl from using signals for its time-outs, which do not suit a program with several
    // threads.
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(handle, CURLOPT_TIMEOUT_MS, long(request.Timeout.count()));
    // The size is given because a body may contain zero bytes. libcurl keeps only the pointer, so
    // `request` must outlive the transfer.
    if (request.Body) {
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.Body->size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.Body->empty() ? "" : AsText(*request.Body).data());
    }
}

CURLcode Perform(CURL* handle, const std::stop_token& stop) {
    constexpr int LongestWaitMilliseconds = 1000;
    const std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> driver(curl_multi_init(), &curl_multi_cleanup);
    // Without the wake-up, a stop could go unnoticed for a whole poll of up to a second. Declared
    // after `driver`, it is destroyed first and waits for a running callback, so none reaches a
    // multi handle that is gone.
    const std::stop_callback wakeOnStop(stop, [&] { curl_multi_wakeup(driver.get()); });

    curl_multi_add_handle(driver.get(), handle);
    int count = 0;
    while (!stop.stop_requested() && curl_multi_perform(driver.get(), &count) == CURLM_OK && count > 0)
        curl_multi_poll(driver.get(), nullptr, 0, LongestWaitMilliseconds, nullptr);

    // No message means that the loop ended before the transfer did, through a stop or a failure of
    // the multi handle. The result is copied out before the handle is removed, as that invalidates
    // the message.
    const CURLMsg* outcome = curl_multi_info_read(driver.get(), &count);
    const CURLcode result = outcome ? outcome->data.result : CURLE_ABORTED_BY_CALLBACK;
    curl_multi_remove_handle(driver.get(), handle);
    return result;
}

void ReadStatusAndHeaders(CURL* handle, HttpResponse& response) {
    constexpr int LastAnswer = -1;
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    response.Status = static_cast<int>(status);
    for (curl_header* header = nullptr; (header = curl_easy_nextheader(handle, CURLH_HEADER, LastAnswer, header));)
        response.Headers.push_back({header->name, header->value});
}

} // namespace

HttpResponse Transfer(const HttpRequest& request, std::stop_token stop) {
    if (std::ranges::any_of(request.Headers, HasLineBreak))
        return {.Error = "A header holds a line break"};
    // Being a local static, it runs once, and exchanges that start at the same moment on other
    // threads wait until it is done.
    [[maybe_unused]] static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);

    HttpResponse response;
    Body body{response.Body, request.LongestAnswer};
    // libcurl does not copy the list; declared before `handle`, it is freed after it.
    const HeaderList headers = MakeHeaderList(request.Headers);
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> handle(curl_easy_init(), &curl_easy_cleanup);
    Configure(handle.get(), request);
    curl_easy_setopt(handle.get(), CURLOPT_HTTPHEADER, headers.get());
    curl_easy_setopt(handle.get(), CURLOPT_WRITEFUNCTION, &AppendToBody);
    curl_easy_setopt(handle.get(), CURLOPT_WRITEDATA, &body);

    const CURLcode result = Perform(handle.get(), stop);
    ReadStatusAndHeaders(handle.get(), response);
    // Tested before `result`, since the refused write also shows up there as a transport error and
    // would hide the cause. The new response leaves the partial body behind.
    if (body.IsTooLong)
        return {.Status = response.Status, .Error = fmt::format("More than {} bytes", request.LongestAnswer)};
    if (result != CURLE_OK)
        response.Error = curl_easy_strerror(result);
    else if (response.Status >= FirstErrorStatus)
        response.Error = fmt::format("HTTP status {}", response.Status);
    return response;
}

} // namespace Quenlo::Engine
