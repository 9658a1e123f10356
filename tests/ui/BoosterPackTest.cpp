/*
 * Checks which pictures a booster pack is made of, how it falls back when type, rarity or name are
 * unknown, and who gets the taps on it. The fixture's place() builds a pack from a data row
 * through the factory, styles it, sizes it and hands it the row. A standard pack takes its artwork
 * from a shared factory, which loads after init(), so tests wait before they count its bitmaps.
 * Special packs are checked by the path of their picture.
 */
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/UtilsColor.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "elements/booster/StandardBoosterPackFactory.h"
#include "game/records/DataCard.h"
#include "look/controls/GameLook.h"
#include "runtime/base/Error.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/input/PointerEvent.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Counts clicks. Two of these stand for the pack's listener and for whatever lies beneath it.
struct Owner : Object {
    void onClick() { ++nClicks; }
    int nClicks = 0;
};

class BoosterPackTest : public testing::Test {
protected:
    // The gallery and the factory pointer are members and therefore exist before this body runs.
    BoosterPackTest() { initGameLook(); }

    // The name also serves as the caption, or the rarity if there is no name. The place is 20
    // wider and 24 higher than the pack, which leaves room for the shadow.
    Ref<GUIBoosterPack> place(const QString& sType, const QString& sRarity, const QString& sName = {}, double w = 126,
                              double h = 175, bool bClickable = false)
    {
        const auto row = make<Data_boosterpack>();
        row->type = sType;
        row->rarity = sRarity;
        row->boosterpack_name = sName;
        const auto pack =
            GUIBoosterpackFactory::createByData(row, gallery.place(sName.isEmpty() ? sRarity : sName, w + 20, h + 24));
        pack->styleGUIBoosterPack()->bShadow = true;
        pack->styleGUIBoosterPack()->bClickable = bClickable;
        // Comes after the style, so that shadow and clickability are already chosen when the pack
        // gets its size.
        pack->setSize(w, h);
        pack->setData(Value::record({{u"dataBooster"_s, row}}));
        return pack;
    }

    // Returns the pack's pictures, from the back.
    template <class T>
    static std::vector<T*> parts(const Sprite* pack)
    {
        // Looks at direct children only, and in their order, so an index into the result tells
        // what lies further back. The pointers don't own the parts: ask again after a change to
        // the pack.
        std::vector<T*> found;
        for (int i = 0; i < pack->numChildren(); ++i)
            if (auto* part = as<T>(pack->childAt(i)))
                found.push_back(part);
        return found;
    }

    Gallery gallery{0xE8E8E8};
    StandardBoosterPackFactory* factory = StandardBoosterPackFactory::getInstance();
};

} // namespace

TEST_F(BoosterPackTest, AStandardPackHasTheColourOfItsRarity)
{
    // The pack is made before its picture has loaded, and waits for it.
    factory->init();
    // No time has passed when the bitmaps are first counted, so there are none yet.
    const auto pack = place(u"standard"_s, u"rare"_s);
    EXPECT_TRUE(parts<BitmapNode>(pack).empty());
    gallery.driver.wait(1);
    ASSERT_EQ(parts<BitmapNode>(pack).size(), 1);
    // The shadow lies below the pack's 175 pixels, with a gap of 4, and reaches 8 beyond the pack at each side.
    EXPECT_EQ(pack->height(), 199);
    // The pack has two images: the one of its rarity at 0 and the shadow at 1. The shadow's width
    // is 126 + 2 * 8 = 142, its top 175 + 4 = 179, and with its height of 20 the pack reaches 199.
    const auto* shadow = parts<GUIImage>(pack)[1];
    EXPECT_EQ(QRectF(shadow->getPosition(), QSizeF(shadow->width(), shadow->height())), QRectF(-8, 179, 142, 20));

    // A pack of the rarity "misc" is reddish, and a rare one is not.
    const auto isReddish = [&] {
        // Reads the pixel anew at each call, so the same check serves before and after the change
        // of rarity.
        const QRgb pixel = gallery.pixel(pack, 40, 150);
        return qRed(pixel) > qBlue(pixel);
    };
    EXPECT_FALSE(isReddish());
    as<GUIStandardBoosterPack>(pack)->setRarity(u"misc"_s);
    EXPECT_TRUE(isReddish());
    // The new rarity replaces the pictures. If they were added on top, these counts would grow.
    EXPECT_EQ(parts<BitmapNode>(pack).size(), 1);
    EXPECT_EQ(parts<GUIImage>(pack).size(), 2);
    EXPECT_EQ(parts<GUIImage>(pack)[0]->sImage(), u"booster/boosterpack_rarity_misc.swf"_s);

    // Packs on view keep their pictures after the logout, which ends the factory.
    endLoginSingles();
    EXPECT_TRUE(isReddish());
    // Asks for the instance again, because the fixture's pointer was taken before the factory
    // ended. The new one has no picture loaded.
    EXPECT_FALSE(StandardBoosterPackFactory::getInstance()->getBoosterAsset(u"misc"_s));
}

TEST_F(BoosterPackTest, ASpecialPackHasThePictureOfItsName)
{
    // The case of the name doesn't matter, but the file names differ in their first letter. An
    // unknown name leads to the general picture and does not appear in the path.
    const std::pair<QString, QString> pictures[] = {
        {u"EASTER"_s, u"booster/Boosterpack_easter.swf"_s},
        {u"denmark"_s, u"booster/boosterpack_denmark.swf"_s},
        // A name for which the client has no picture.
        {u"../secret"_s, u"booster/boosterpack.swf"_s},
    };
    for (const auto& [sName, sPicture] : pictures)
        EXPECT_EQ(parts<GUIImage>(place(u"special"_s, u"special"_s, sName))[0]->sImage(), sPicture);
}

TEST_F(BoosterPackTest, ShowsThePlainPackForATypeAndRarityThatAreNewerThanTheClient)
{
    factory->init();
    const auto pack = place(u"golden"_s, u"legendary"_s);
    gallery.driver.wait(1);
    // One bitmap is what a standard pack has too, so an unknown type still ends up with a visible
    // pack.
    EXPECT_EQ(parts<BitmapNode>(pack).size(), 1);
}

TEST_F(BoosterPackTest, RefusesWhatItCannotShow)
{
    // Returns an empty text if nothing is thrown, which then fails the comparison with the
    // expected message.
    const auto message = [](const std::function<void()>& call) {
        try {
            call();
        } catch (const Error& error) {
            return error.message();
        }
        return QString();
    };
    EXPECT_EQ(message([&] { GUIBoosterpackFactory::createByData(nullptr, gallery.root); }),
              u"Boosterpack data not set"_s);
    // Each call has only one missing argument, so the message shows which check has refused it.
    EXPECT_EQ(message([&] { GUIBoosterpackFactory::createByType(u"standard"_s, nullptr); }),
              u"Parent sprite not set"_s);
}

TEST_F(BoosterPackTest, OnlyAClickablePackTakesTaps)
{
    factory->init();
    const auto owner = make<Owner>(), offer = make<Owner>();
    // Lies beneath the packs, and gets the taps on those that aren't clickable.
    const auto area = make<GUIClickLayer>(gallery.root);
    // Made before the packs, so they lie above it, and large enough to be under each of them.
    area->setSize(1024, 768);
    area->addEventListener(ElementMouseEvent::CLICK_EVENT, {offer.get(), &Owner::onClick});
    for (const QString& sType : {u"standard"_s, u"special"_s}) {
        for (const bool bClickable : {false, true}) {
            const auto pack = place(sType, u"rare"_s, {}, 126, 175, bClickable);
            pack->addEventListener(PointerEvent::CLICK, {owner.get(), &Owner::onClick});
            gallery.driver.wait(1);
            gallery.driver.tap(pack);
            EXPECT_TRUE(pack->oBooster().has(u"dataBooster"_s));
            // Clears the place after each round, so an earlier pack can't take a later tap.
            pack->destroy();
            // A pack is destroyed when it is opened, and holds nothing from then on.
            EXPECT_TRUE(pack->oBooster().isUndefined());
        }
    }
    // Of the four rounds two are clickable. Each tap reaches exactly one side: a clickable pack
    // keeps it, and another lets it through to the area.
    EXPECT_EQ(owner->nClicks, 2);
    EXPECT_EQ(offer->nClicks, 2);
}

TEST_F(BoosterPackTest, Pictures)
{
    factory->init();
    for (const QString& sRarity : {u"misc"_s, u"uncommon"_s, u"rare"_s, u"ultrarare"_s})
        place(u"standard"_s, sRarity);
    // One name with a picture of its own and one without, to show the fallback beside it.
    place(u"special"_s, u""_s, u"easter"_s);
    place(u"special"_s, u""_s, u"unknown"_s);
    // The name is only a caption here, as the type is standard. The size keeps roughly the
    // proportions of 126 to 175.
    place(u"standard"_s, u"rare"_s, u"small"_s, 50, 69);
    gallery.driver.wait(1);
    gallery.shot(u"booster-packs"_s);
}
