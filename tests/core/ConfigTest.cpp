#include "core/config/Config.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "runtime/net/HttpsOnly.h"
#include "runtime/storage/SecretStore.h"

#include <gtest/gtest.h>

namespace {

const QString NoClientHash;

class ConfigTest : public testing::Test {
protected:
    ~ConfigTest() override { endSingles(); }

    MemorySecretStore secrets;
};

QString hostFrom(const QString& sHost)
{
    Config::GAME_HOST(sHost);
    return Config::GAME_HOST();
}

} // namespace

// Logins travel to this host: an address that asks for encryption must keep it, whatever the usual scheme is.
TEST_F(ConfigTest, TheGameHostKeepsItsScheme)
{
    EXPECT_EQ(hostFrom(u"https://game.example"_s), u"https://game.example/");
    EXPECT_EQ(hostFrom(u"http://game.example/"_s), u"http://game.example/");
    EXPECT_EQ(hostFrom(u"127.0.0.1:8484"_s), u"http://127.0.0.1:8484/");
    EXPECT_EQ(hostFrom(u"http.example"_s), u"http://http.example/");
}

// The gateway may name the address of the game without a scheme, or with http.
TEST_F(ConfigTest, WhoBeginsOverHttpsStaysThere)
{
    for (const QString& sScheme : {u"https"_s, u"http"_s}) {
        Config::init(sScheme + u"://gateway.example"_s, NoClientHash);
        for (const QString& sHost : {u"game.example"_s, u"http://game.example"_s})
            EXPECT_EQ(HttpsOnly::to(hostFrom(sHost)).toString(), sScheme + u"://game.example/"_s);
        EXPECT_EQ(HttpsOnly::to(hostFrom(u"https://game.example"_s)).scheme(), u"https");
    }
}

TEST_F(ConfigTest, ReadsTheSavedTokenAtTheStart)
{
    Config::init(u"game.example"_s, NoClientHash);
    EXPECT_TRUE(Config::TOKEN().isNull());
    secrets.write(u"token"_s, "abc");
    Config::init(u"game.example"_s, NoClientHash);
    EXPECT_EQ(Config::TOKEN(), u"abc");
}

TEST_F(ConfigTest, TakesTheGatewaysValuesOnlyAfterTheStart)
{
    EXPECT_THROW(Config::initParams({.MEDIA_HOST = u"http://media.example/"_s}), Error);
    EXPECT_TRUE(Config::MEDIA_HOST().isEmpty());

    Config::init(u"game.example"_s, NoClientHash);
    Config::TEXT_EDITING_ON(true);
    Config::initParams({.MEDIA_HOST = u"http://media.example/"_s, .LCODE = u"de"_s});
    EXPECT_EQ(Config::MEDIA_HOST_2D(), u"http://media.example/gfx/2D/");
    EXPECT_EQ(Config::LCODE(), u"de");
    // Developers switch this on in the running game, so each start begins without it.
    EXPECT_FALSE(Config::TEXT_EDITING_ON());
}
