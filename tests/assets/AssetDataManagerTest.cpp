#include "game/loading/AssetDataManager.h"

#include "gamehost/GameHost.h"
#include "net/Peer.h"
#include "runtime/base/Error.h"
#include "runtime/base/Single.h"
#include "support/Console.h"

#include <gtest/gtest.h>

namespace {

struct Catalogue : testing::Test {
    ~Catalogue() override { endSingles(); }

    AssetDataManager* catalogue = AssetDataManager::getInstance();
};

TEST_F(Catalogue, ReadsPictureNameAndColour)
{
    const struct {
        QString line;
        QString asset;
        QString name;
        qint32 color;
    } cases[] = {
        {u"key;icons__TALENT_shot;label;0x0A0B0C"_s, u"icons/talent_shot.swf"_s, u"label"_s, 0x0A0B0C},
        {u"key;arena__upgrades__currywurst;label; 658188 ;more"_s, u"arena/upgrades/currywurst.swf"_s, u"label"_s,
         658188},
        // Names that stand for no picture: "null", one that the game lacks, and that of a sound.
        {u"key;null;label;1"_s, {}, u"label"_s, 1},
        {u"key;ICONS__NO_SUCH;label;1"_s, {}, u"label"_s, 1},
        {u"key;sounds__SFX_BLIP;label;1"_s, {}, u"label"_s, 1},
        // An empty or misspelt colour is 0.
        {u"key;;;"_s, {}, u""_s, 0},
        {u"key;null;label;green"_s, {}, u"label"_s, 0},
        // If the line ends before them, the colour is -1 and the text null.
        {u"key;null;label"_s, {}, u"label"_s, -1},
        {u"key;icons"_s, {}, {}, -1},
        {u"key"_s, {}, {}, -1},
    };
    for (const auto& known : cases) {
        // The first two lines are headings. All three kinds of line ends count.
        catalogue->parse(u"key;a\r\nkey;b\r"_s + known.line + u"\nother;icons__TALENT_shot\n"_s);
        const AssetData& data = catalogue->getData(u"key"_s);
        EXPECT_EQ(data.sAssetName, known.asset) << qPrintable(known.line);
        EXPECT_EQ(data.sAssetName.isNull(), known.asset.isNull()) << qPrintable(known.line);
        EXPECT_EQ(data.sLocaKey, known.name) << qPrintable(known.line);
        EXPECT_EQ(data.sLocaKey.isNull(), known.name.isNull()) << qPrintable(known.line);
        EXPECT_EQ(data.nColor, known.color) << qPrintable(known.line);
    }
    EXPECT_EQ(catalogue->getData({}).nColor, -1);
}

TEST_F(Catalogue, TellsOfPicturesThatAreNotThere)
{
    const Console console;
    // The two empty lines stand in the place of the headings.
    catalogue->parse(u"\n\nthere;icons__TALENT_shot\nnone;null\nempty;;\nmisspelt;MENU__AB_BNAK\n"_s);
    EXPECT_EQ(console.text(),
              u"Server: AssetData.csv: \"misspelt\" names \"MENU__AB_BNAK\", and assets/paths.txt has no "
              u"such picture\n"_s);
}

TEST_F(Catalogue, RefusesWhatItDoesNotKnow)
{
    EXPECT_THROW(catalogue->getData(u"key"_s), Error);
    // A web page in place of the catalogue.
    EXPECT_THROW(catalogue->parse(u"<html>\n<head>\n<style>key;icons__x;a</style>\nkey;"_s), Error);
    EXPECT_THROW(catalogue->getData(u"key"_s), Error);
}

TEST_F(Catalogue, CanBeLoadedAgainAfterAFailure)
{
    GameHost host;
    const QString url = host.address() + u"game/kq_lumo/xml/AssetData.csv"_s;
    int loaded = 0, failed = 0;
    const Callback<> onLoaded(catalogue, [&] { ++loaded; }), onFailure(catalogue, [&] { ++failed; });

    host.fail(GameHost::Fault::Unavailable, u"game/kq_lumo/xml/AssetData.csv"_s);
    catalogue->load(url, onLoaded, onFailure);
    waitUntil([&] { return failed == 1; });
    ASSERT_EQ(failed, 1);
    EXPECT_FALSE(catalogue->bIsLoaded());

    host.fail(GameHost::Fault::None);
    // Without an address the last one is read again.
    catalogue->load({}, onLoaded, onFailure);
    waitUntil([&] { return loaded == 1; });
    ASSERT_EQ(loaded, 1);
    EXPECT_TRUE(catalogue->bIsLoaded());
    EXPECT_EQ(catalogue->getData(u"menu_team"_s).sAssetName, u"menu/ab_team.swf"_s);
    EXPECT_EQ(failed, 1);
}

} // namespace
