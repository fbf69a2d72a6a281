/*
 * Checks the text made from a stored exception: its type, message and place of origin.
 */
#include "core/errors/Exceptions.h"

#include <gmock/gmock.h>

namespace Quenlo {

// Kept out of line so that it has a stack frame of its own, whose name the trace must contain.
[[gnu::noinline]] std::exception_ptr MakeFailure() {
    return std::make_exception_ptr(ArgumentNullException("action"));
}

TEST(Exceptions, AreDescribedByTypeMessageAndOrigin) {
    const std::exception_ptr failure = MakeFailure();
    EXPECT_EQ(DescribeException(failure), "ArgumentNullException: action");
    EXPECT_THAT(DescribeStackTrace(failure), testing::HasSubstr("MakeFailure"));
}

} // namespace Quenlo
