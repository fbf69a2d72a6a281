/// Linked into every program of a sanitized build, so that it also holds for `cook` and for a test run by hand.
///
/// The runtime of g++ 12 guesses the size of a loaded library's thread-local block from the bytes in front of it
/// whenever the block lies 16 bytes into a page. With today's glibc those bytes are no size, and the leak check then
/// crashes at exit ("Tracer caught signal 11"). Mesa has such a block, so any process that draws could fail by chance.
/// Without the guess leaks are still found: the check takes what the loader allocated as reachable anyway.
extern "C" const char* __asan_default_options() // NOLINT: the runtime looks this name up
{
    return "intercept_tls_get_addr=0";
}
