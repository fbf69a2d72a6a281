#pragma once

#include "core/errors/StackTrace.h"

#include <exception>
#include <stdexcept>
#include <string>

namespace Quenlo {

/// The base of everything the project throws. It remembers where it was made, for the crash report.
class Exception : public std::runtime_error {
public:
    explicit Exception(const std::string& message);

    StackTrace Trace;
};

/// A caller passed a value that the operation cannot take.
struct ArgumentException : Exception {
    using Exception::Exception;
};

/// A required argument was absent. The message is the argument's name.
struct ArgumentNullException : ArgumentException {
    using ArgumentException::ArgumentException;
};

struct ArgumentOutOfRangeException : ArgumentException {
    using ArgumentException::ArgumentException;
};

/// The object is in no state to do what was asked.
struct InvalidOperationException : Exception {
    using Exception::Exception;
};

struct NotSupportedException : Exception {
    using Exception::Exception;
};

struct NotImplementedException : Exception {
    using Exception::Exception;
};

/// An empty reference was used.
struct NullReferenceException : Exception {
    using Exception::Exception;
};

struct InvalidCastException : Exception {
    using Exception::Exception;
};

struct KeyNotFoundException : Exception {
    using Exception::Exception;
};

/// A text or a run of bytes does not have the expected form.
struct FormatException : Exception {
    using Exception::Exception;
};

/// A number does not fit its type.
struct OverflowException : Exception {
    using Exception::Exception;
};

struct IOException : Exception {
    using Exception::Exception;
};

struct OperationCanceledException : Exception {
    using Exception::Exception;
};

/// "TypeName: message", for any exception at all.
std::string DescribeException(const std::exception_ptr& exception);

/// Where the exception was made, or where it is being described when it is not one of ours.
std::string DescribeStackTrace(const std::exception_ptr& exception);

} // namespace Quenlo
