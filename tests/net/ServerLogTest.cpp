#include "runtime/net/ServerLog.h"

#include "support/Console.h"

#include <gtest/gtest.h>

#include <ctime>

TEST(ServerLog, StrikesOutSecretsAndIsSoonDoneWithALongLine)
{
    Console console;
    const QString letters(100'000, u'a');
    const struct {
        QString line;
        QString told;
    } cases[] = {
        {u"token 5e1fa07bc2d94e88 and 5e1fa07bc2d94e88= at MENU__AB_BANK"_s, u"token … and … at MENU__AB_BANK"_s},
        {u"unconstitutionally 12345678901234567890 a1"_s, u"unconstitutionally 12345678901234567890 a1"_s},
        {letters, letters.left(400)},
        {letters + u'1', u"…"_s},
    };
    // Counts only while this program runs, whatever else the machine has to do.
    const std::clock_t begin = std::clock();
    for (const auto& [line, told] : cases) {
        ServerLog::tell(line);
        EXPECT_EQ(console.taken().trimmed(), u"Server: "_s + told);
    }
    EXPECT_LT(std::clock() - begin, CLOCKS_PER_SEC);
}
