#include "core/loader/AssetTable.h"
#include "net/Peer.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Painter.h"
#include "runtime/display/Sprite.h"
#include "runtime/media/AssetLocation.h"
#include "runtime/media/PictureLoader.h"
#include "runtime/media/SoundMixer.h"
#include "runtime/media/Video.h"

#include <QDir>
#include <QFile>

#include <gtest/gtest.h>

namespace {

constexpr int Cell = 96, Columns = 16;

// Draws all pictures of a folder on one sheet, for developers to look at.
void writeSheet(const QString& folder, const std::vector<Ref<Node>>& pictures)
{
    const int rows = (int(pictures.size()) + Columns - 1) / Columns;
    QImage sheet(Columns * Cell, rows * Cell, QImage::Format_ARGB32_Premultiplied);
    sheet.fill(0xFFC8C8C8);
    QPainter painter(&sheet);
    constexpr bool Smooth = true;
    for (int index = 0; index < int(pictures.size()); ++index) {
        const Ref<Node>& picture = pictures[std::size_t(index)];
        const QRect cell(index % Columns * Cell, index / Columns * Cell, Cell, Cell);
        const double scale = (Cell - 8) / std::max(picture->width(), picture->height());
        painter.save();
        painter.setClipRect(cell);
        Painter(painter, QTransform::fromTranslate(cell.x() + 4, cell.y() + 4).scale(scale, scale), cell, Smooth)
            .draw(picture.get());
        painter.restore();
    }
    const QDir shots(qEnvironmentVariable("KQ_SHOTS"));
    shots.mkpath(u"."_s);
    EXPECT_TRUE(sheet.save(shots.filePath(u"assets-"_s + folder + u".png"_s)));
}

QByteArray assetFile(const QString& path)
{
    QFile file(assetLocation(path));
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

} // namespace

TEST(Pictures, CanAllBeShown)
{
    for (const AssetTable& table :
         {AssetsAnimation, AssetsArena,    AssetsArenaThumbs, AssetsAvatar,  AssetsBooster, AssetsCards,
          AssetsControls,  AssetsEmployee, AssetsField,       AssetsFlags,   AssetsIcons,   AssetsImages,
          AssetsJersey,    AssetsLottery,  AssetsMdse,        AssetsMenu,    AssetsShirt,   AssetsShop,
          AssetsSponsor,   AssetsSysNews,  AssetsTrophies,    AssetsTutorial}) {
        std::vector<Ref<Node>> pictures;
        for (const QString& path : table.aAssets()) {
            if (path.endsWith(u".flv"))
                continue;
            QString error;
            const Ref<Node> picture = pictureFrom(assetFile(path), &error);
            ASSERT_TRUE(picture) << qPrintable(path) << ": " << qPrintable(error);
            EXPECT_GT(std::min(picture->width(), picture->height()), 0) << qPrintable(path);
            pictures.push_back(picture);
        }
        writeSheet(table.folder(), pictures);
    }
}

// A portrait shows only the shoulders of a shirt, so each pattern must have some colour there.
TEST(Pictures, NoPatternOfAShirtIsLostOnPortraits)
{
    // The part of a small shirt's picture that a portrait shows.
    constexpr int Left = 20, Top = 24, Side = 160;
    int found = 0;
    for (const QString& path : AssetsShirt.aAssets()) {
        if (!path.contains(u"/small/"_s) || !path.endsWith(u"_pattern.swf"_s))
            continue;
        ++found;
        const auto shoulders = make<Bitmap>(Side, Side);
        QString error;
        shoulders->draw(pictureFrom(assetFile(path), &error), QTransform::fromTranslate(-Left, -Top));
        int coloured = 0;
        for (int y = 0; y < Side; ++y)
            for (int x = 0; x < Side; ++x)
                coloured += shoulders->pixel(x, y) != 0;
        EXPECT_GT(coloured, 1000) << qPrintable(path);
    }
    // As many patterns are listed in assets/paths.txt.
    EXPECT_EQ(found, 16);
}

// Screens reach into some pictures: to tint, to hide, or to write.
TEST(Pictures, HoldThePartsThatScreensUse)
{
    const struct {
        QString path;
        QStringList parts;
    } cases[] = {
        {u"cards/card_large.swf"_s,
         {u"karte"_s, u"color"_s, u"color2"_s, u"motiv"_s, u"career"_s, u"title"_s, u"description"_s, u"rarity"_s}},
        {u"cards/card_small.swf"_s, {u"karte"_s, u"color"_s, u"color2"_s, u"motiv"_s}},
        {u"cards/card_large_animation.swf"_s, {u"verlauf_beschnitten"_s, u"scheinbeschnitten"_s}},
        {u"mdse/products/mdse_product_scarf.swf"_s, {u"c1"_s, u"c2"_s}},
        {u"arena/stadiums/p_sq_ne_3.swf"_s, {u"c1"_s, u"c2"_s}},
        {u"trophies/torvel1on1/trophy_em_cup_2016_gold.swf"_s, {u"placeholder"_s, u"flag"_s}},
        {u"tutorial/tutorial_clubname_1_task3.swf"_s, {u"text4"_s, u"text6"_s}},
        {u"images/event_topmanager.swf"_s, {u"text1"_s, u"text2"_s}},
        {u"animation/Adscreen_Animation_Goal.swf"_s, {u"maskedClip"_s, u"goalMC"_s}},
        {u"lottery/animation_tombola_win.swf"_s, {u"clubname"_s}},
    };
    for (const auto& known : cases) {
        const Ref<Node> picture = pictureFrom(assetFile(known.path));
        const auto* const sprite = as<Sprite>(picture);
        ASSERT_TRUE(sprite) << qPrintable(known.path);
        for (const QString& part : known.parts)
            EXPECT_TRUE(sprite->descendantByName(part)) << qPrintable(known.path) << ": " << qPrintable(part);
    }
}

TEST(Licences, TravelAlong)
{
    QFile file(u":/licences.txt"_s);
    ASSERT_TRUE(file.open(QIODevice::ReadOnly));
    const QByteArray text = file.readAll();
    // The first four stand for two sets of pictures and their licences, the next three for two packages of fonts and the
    // flags, and the others for the libraries.
    for (const char* words : {"Material Design Icons", "Apache License", "Fluent Emoji", "Permission is hereby granted",
                              "Red Hat", "GNU LESSER GENERAL PUBLIC LICENSE", "public-domain", "The Qt Company",
                              "The OpenSSL Project", "Frank Osterfeld"})
        EXPECT_TRUE(text.contains(words)) << words;
}

TEST(Sounds, CanAllBeHeard)
{
    for (const QString& path : AssetsSounds.aAssets())
        EXPECT_TRUE(decodeWave(assetFile(path))) << qPrintable(path);
}

TEST(Videos, ShowTheNameOfTheGame)
{
    const auto video = make<Video>(QSizeF(320, 180));
    int ends = 0;
    video->play(u"images/kq_logoanimation_stand.flv"_s, {video.get(), [&] { ++ends; }});
    waitUntil([&] { return ends > 0; });
    EXPECT_EQ(ends, 1);
    const auto picture = make<Bitmap>(320, 180);
    picture->draw(video);
    // The name is written in lamps, whose pixels have much green.
    int lamps = 0;
    for (int x = 0; x < 320; ++x)
        for (int y = 0; y < 180; ++y)
            lamps += (picture->pixel(x, y) & 0xFF00) > 0xA000;
    EXPECT_GT(lamps, 1000);
}
