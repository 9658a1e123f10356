#include "core/loader/AssetTable.h"

#include "core/loader/AssetCacheManager.h"

#include <QDirIterator>
#include <QFile>
#include <QRegularExpression>
#include <QSet>

#include <gtest/gtest.h>

namespace {

TEST(AssetTable, FindsPathsByTheNamesThatScreensForm)
{
    const struct {
        const AssetTable& table;
        QString name;
        QString path;
    } cases[] = {
        {AssetsArena, u"BUILDINGS__DECORATION_0"_s, u"arena/buildings/decoration_0.swf"_s},
        {AssetsArena, u"UPGRADES__SANSIRO__SE_PLATFORM"_s, u"arena/upgrades/sansiro/se_platform.swf"_s},
        {AssetsAnimation, u"ADSALES_COINANIMATION"_s, u"animation/AdSales_CoinAnimation.swf"_s},
        {AssetsFlags, u"EU"_s, u"flags/EU.swf"_s},
        {AssetsImages, u"KQ_LOGOANIMATION_STAND_VYX"_s, u"images/kq_logoanimation_stand_vyx.flv"_s},
        {AssetsTutorial, u"STAR_PACKAGE_M"_s, u"tutorial/star_package_m.swf"_s},
        {AssetsShop, u"STAR_PACKAGE_M"_s, u"shop/star_package_m.swf"_s},
        // Names are in upper case, and complete: "FOODSERVICE_5S" is one.
        {AssetsFlags, u"de"_s, {}},
        {AssetsArena, u"BUILDINGS__FOODSERVICE_5"_s, {}},
        {AssetsIcons, {}, {}},
    };
    for (const auto& known : cases) {
        EXPECT_EQ(known.table.path(known.name), known.path) << qPrintable(known.name);
        EXPECT_EQ(known.table.path(known.name).isNull(), known.path.isNull()) << qPrintable(known.name);
        EXPECT_EQ(known.table.contains(known.path), !known.path.isNull());
    }
    // Paths keep their small letters: this flag is "flags/de.swf".
    EXPECT_FALSE(AssetsFlags.contains(u"flags/DE.swf"_s));
    EXPECT_FALSE(AssetsFlags.contains(u"icons/info.swf"_s));
}

// The numbers are those of the files in each folder.
TEST(AssetTable, HoldsEachPathOnceInTheOrderOfItsNames)
{
    EXPECT_EQ(AssetsArenaThumbs.aAssets().size(), 436);
    EXPECT_EQ(AssetsTrophies.aAssets().size(), 143);
    const QStringList mdse = AssetsMdse.aAssets(), icons = AssetsIcons.aAssets();
    EXPECT_EQ(mdse.first(), u"mdse/mdse_archive.swf"_s);
    EXPECT_EQ(mdse.last(), u"mdse/racks/mdse_rack_5.swf"_s);
    EXPECT_EQ(QSet<QString>(icons.begin(), icons.end()).size(), 218);
    // Names are compared as bytes, so that "CARDSLOT" comes before "CARD_RED".
    EXPECT_LT(icons.indexOf(u"icons/cardslot.swf"_s), icons.indexOf(u"icons/card_red.swf"_s));

    EXPECT_EQ(AssetClasses::table(u"SYSNEWS"_s), &AssetsSysNews);
    // The sounds have a table too, but the server can't name one of them.
    EXPECT_EQ(AssetClasses::table(u"SOUNDS"_s), nullptr);
}

TEST(AssetTable, SmallPicturesStayInMemory)
{
    const auto* const cache = AssetCacheManager::getInstance();
    EXPECT_TRUE(cache->cacheEnabled(u"icons/lock_open.swf"_s));
    EXPECT_TRUE(cache->cacheEnabled(u"shirt/small/Jersey_ground.swf"_s));
    EXPECT_FALSE(cache->cacheEnabled(u"flags/DE.swf"_s));
    EXPECT_FALSE(cache->cacheEnabled(u"field/playfield_ground.swf"_s));
}

// Each path and name that stands in the client's code names an asset that there is. Those that end in "_" or "/" are
// left out: code completes them.
TEST(AssetTable, CodeNamesOnlyWhatExists)
{
    static const QRegularExpression path(u"u\"([a-zA-Z]+)/([\\w/]*[a-zA-Z0-9])(\\.(?:swf|flv|jpg|mp3))?\""_s);
    static const QRegularExpression name(u"Assets([A-Z]\\w+)\\.path\\(u\"(\\w+)\"_s\\)"_s);
    // The corpus of the fuzz tests lies two folders below the project's.
    QDirIterator files(qEnvironmentVariable("KQ_CORPUS") + u"/../../src"_s, {u"*.h"_s, u"*.cpp"_s}, QDir::Files,
                       QDirIterator::Subdirectories);
    int count = 0;
    while (files.hasNext()) {
        QFile file(files.next());
        ASSERT_TRUE(file.open(QIODevice::ReadOnly));
        const QString code = QString::fromUtf8(file.readAll());
        ++count;
        for (const auto& match : path.globalMatch(code)) {
            const AssetTable* const table = AssetClasses::table(match.captured(1).toUpper());
            const bool isSound = match.captured(1) == AssetsSounds.folder().text();
            if (!table && !isSound)
                continue;
            const QString key = match.captured(2).toUpper().replace(u'/', u"__"_s);
            EXPECT_FALSE((table ? *table : AssetsSounds).path(key).isNull())
                << qPrintable(match.captured()) << " in " << qPrintable(file.fileName());
        }
        for (const auto& match : name.globalMatch(code)) {
            const AssetTable* const table = AssetClasses::table(match.captured(1).toUpper());
            EXPECT_TRUE(table && !table->path(match.captured(2)).isNull())
                << qPrintable(match.captured()) << " in " << qPrintable(file.fileName());
        }
    }
    EXPECT_GT(count, 0);
}

// Whatever the game may ask for lies in the package.
TEST(AssetTable, EveryPathHasItsFile)
{
    QFile list(u":/assets/paths"_s);
    ASSERT_TRUE(list.open(QIODevice::ReadOnly));
    while (!list.atEnd()) {
        const QString path = QString::fromLatin1(list.readLine().trimmed());
        EXPECT_TRUE(QFile::exists(u":/assets/"_s + path.left(path.lastIndexOf(u'.')))) << qPrintable(path);
    }
}

} // namespace
