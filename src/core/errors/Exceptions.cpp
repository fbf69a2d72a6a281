/*
 * Captures the stack as an Exception is made, and describes an exception pointer by rethrowing it,
 * so that the catch clauses sort out its type. The pointer must not be null.
 */
#include "core/errors/Exceptions.h"

#include "core/errors/Demangle.h"

namespace Quenlo {

Exception::Exception(const std::string& message) : std::runtime_error(message), Trace(StackTrace::Capture()) {}

std::string DescribeException(const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        // typeid of a reference to a polymorphic class gives the thrown type, not std::exception.
        return ShortTypeName(typeid(error)) + ": " + error.what();
    } catch (...) {
        return "Unknown exception";
    }
}

std::string DescribeStackTrace(const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const Exception& error) {
        return error.Trace.ToString();
    } catch (...) {
        return StackTrace::Capture().ToString();
    }
}

} // namespace Quenlo
