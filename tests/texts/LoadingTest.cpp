#include "core/util/Loading.h"

#include "runtime/base/Literal.h"
#include "runtime/base/Single.h"

#include <gtest/gtest.h>

TEST(LoadingTest, WaitsWhileAnyStateIsOpen)
{
    Loading* const loading = Loading::getInstance();
    loading->show(u"a"_s);
    loading->show(u"a"_s);
    loading->show(u"b"_s);
    EXPECT_EQ(loading->getDebugOutput(),
              u"--------------------------\nCurrent open loadings:\na\nb\n"
              "--------------------------"_s);
    // Closes the state at once, although it was shown twice.
    loading->closePossibleLoading(u"a"_s);
    // This state was never open.
    loading->closePossibleLoading(u"x"_s);
    EXPECT_TRUE(loading->isWaiting());
    loading->closePossibleLoading(u"b"_s);
    EXPECT_FALSE(loading->isWaiting());
    loading->show(u"c"_s);
    loading->killAllOpenLoadings();
    EXPECT_FALSE(loading->isWaiting());
    endSingles();
}
