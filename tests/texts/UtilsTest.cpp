#include "core/util/Utils.h"

#include "runtime/display/BitmapNode.h"
#include "runtime/display/Sprite.h"

#include <gtest/gtest.h>

namespace {

TEST(UtilsTest, ReplacesTexts)
{
    constexpr bool All = true, RestToLower = true;
    EXPECT_EQ(Utils::stringReplace(u"a"_s, u"b"_s, u"aaa"_s), u"baa"_s);
    EXPECT_EQ(Utils::stringReplace(u"a"_s, u"b"_s, u"aaa"_s, All), u"bbb"_s);
    // What a replacement has brought together is replaced as well.
    EXPECT_EQ(Utils::stringReplace(u"/-"_s, {}, u"//--"_s, All), u""_s);
    // Only a replacement that holds the searched text itself is not searched again.
    EXPECT_EQ(Utils::stringReplace(u"a"_s, u"aa"_s, u"a-a"_s, All), u"aa-aa"_s);
    EXPECT_EQ(Utils::stringReplace({}, u"b"_s, u"a"_s, All), u"a"_s);
    EXPECT_EQ(Utils::firstLetterToUpperCase(u"rEAL"_s, RestToLower), u"Real"_s);
    EXPECT_EQ(Utils::firstLetterToLowerCase(u"REAL"_s), u"rEAL"_s);
    EXPECT_EQ(Utils::firstLetterToUpperCase(u""_s), u""_s);
}

TEST(UtilsTest, KnowsAddresses)
{
    EXPECT_TRUE(Utils::isValidEmail(u"ann.b@mail.example.com"_s));
    // The ending or the name is missing, or there are capitals.
    for (const QString& text : {u"ann@mail"_s, u"@mail.com"_s, u"ANN@MAIL.COM"_s, u""_s})
        EXPECT_FALSE(Utils::isValidEmail(text)) << text.toStdString();
}

TEST(UtilsTest, ComparesValuesByWhatTheFirstOneHas)
{
    const Value one = Value::record({{u"a"_s, 1}});
    const Value two = Value::record({{u"a"_s, u"1"_s}, {u"b"_s, 2}});
    EXPECT_TRUE(Utils::compareObjValues(one, two));
    EXPECT_FALSE(Utils::compareObjValues(two, one));
    EXPECT_TRUE(Utils::compareObjValues(Value::list({1, one}), Value::list({u"1"_s, two})));
    EXPECT_FALSE(Utils::compareObjValues(Value::list({1, 2}), Value::list({1, 2, 3})));
    EXPECT_FALSE(Utils::compareObjValues(Value::list({one}), Value::list({Value::list({1})})));
    EXPECT_FALSE(Utils::compareObjValues(one, nullptr));
}

Ref<Sprite> box(double x, double y, double width, double height)
{
    const Ref<Sprite> sprite = make<Sprite>();
    sprite->graphics().beginFill(0xFF0000);
    sprite->graphics().drawRect(x, y, width, height);
    sprite->graphics().endFill();
    return sprite;
}

TEST(UtilsTest, CapturesObjectsAsPictures)
{
    const Ref<BitmapNode> picture = Utils::createBitmapFromDisplObj(box(-10, -5, 40, 20), 2);
    EXPECT_EQ(picture->drawnSize(), QSizeF(40, 20));
    EXPECT_EQ(picture->bitmap()->width(), 80);
    EXPECT_EQ(picture->bitmap()->pixel(0, 0), 0xFFFF0000);
    EXPECT_EQ(picture->bitmap()->pixel(79, 39), 0xFFFF0000);

    // No bitmap is wider than 2880 pixels.
    const Ref<BitmapNode> large = Utils::createBitmapFromDisplObj(box(0, 0, 1000, 500), 4);
    EXPECT_EQ(large->bitmap()->image().size(), QSize(2880, 1440));
    // The four pixels for each point remain, so the picture shows smaller than the object.
    EXPECT_EQ(large->drawnSize(), QSizeF(720, 360));

    // An object without a size takes that of its parent.
    const Ref<Sprite> parent = box(0, 0, 200, 100);
    const Ref<Sprite> empty = make<Sprite>();
    parent->addChild(empty);
    EXPECT_EQ(Utils::createBitmapDataFromDisplObj(empty)->image().size(), QSize(200, 100));
    const Ref<Bitmap> part = Utils::createBitmapDataFromDisplObj(parent, 1, {}, QRectF(0, 0, 30, 20));
    EXPECT_EQ(part->image().size(), QSize(30, 20));
}

TEST(UtilsTest, CutsOutAColor)
{
    const Ref<Bitmap> source = make<Bitmap>(3, 1);
    source->setPixel(0, 0, 0xFF00FF00);
    source->setPixel(1, 0, 0xFF10F010);
    source->setPixel(2, 0, 0x80FF0000);
    // Cuts out green, and colours that are no further from it than the threshold. The others become opaque, as the
    // third pixel does.
    const auto cut = [&](int threshold) {
        const Ref<Bitmap> result = Utils::getChromaKeyBitmapData(source, 0x00FF00, threshold);
        return QList<quint32>{result->pixel(0, 0), result->pixel(1, 0), result->pixel(2, 0)};
    };
    EXPECT_EQ(cut(0), (QList<quint32>{0, 0xFF10F010, 0xFFFF0000}));
    EXPECT_EQ(cut(100), (QList<quint32>{0, 0, 0xFFFF0000}));
    // No two colours are further apart: 255 * sqrt(3) is less than 442.
    EXPECT_EQ(cut(442), (QList<quint32>{0, 0, 0}));
}

} // namespace
