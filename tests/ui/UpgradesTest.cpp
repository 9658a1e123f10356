#include "core/util/GLocale.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayCountInfo.h"
#include "elements/upgradesDisplay/GUIUpgradesDisplayPopup.h"
#include "elements/upgradesDisplay/GUIUpgradesInfoContainer.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataConfig.h"
#include "game/records/DataStadium.h"
#include "game/rules/ShopFront.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

struct Panel : GUIUpgradesInfoContainer {
    using GUIUpgradesInfoContainer::_upgradesInfo;
    using GUIUpgradesInfoContainer::_upgradesPopup;
    using GUIUpgradesInfoContainer::GUIUpgradesInfoContainer;
};

struct Shop : ShopFront {
    void show(const QString& sCategory, const Value&) override { sShown = sCategory; }
    QString sShown;
};

QList<Ref<Data_building_upgrades>> upgrades(const QStringList& aNames)
{
    QList<Ref<Data_building_upgrades>> aUpgrades;
    for (const QString& sName : aNames) {
        const auto upgrade = make<Data_building_upgrades>();
        upgrade->name = sName;
        aUpgrades.append(upgrade);
    }
    return aUpgrades;
}

class UpgradesTest : public testing::Test {
protected:
    UpgradesTest()
    {
        initGameLook();
        for (const auto& [sKey, sText] : {std::pair(u"label_upgrades_caps"_s, u"UPGRADES"_s),
                                          {u"label_goshop_caps"_s, u"TO THE SHOP"_s},
                                          {u"label_def"_s, u"School of defence"_s},
                                          {u"label_benfica"_s, u"Youth academy of the Eagle's Nest"_s}})
            GLocale::setLangString(sKey, sText);
        // The catalogue begins with two lines that hold no pictures.
        AssetDataManager::getInstance()->parse(
            u"\n\nupgrades_small_youth_def;ARENATHUMBS__UPGRADES__THUMB_SMALL_YOUTH_DEF;label_def\n"
            u"upgrades_small_youth_benfica;ARENATHUMBS__UPGRADES__THUMB_SMALL_YOUTH_BENFICA;label_benfica"_s);
    }

    Ref<Panel> place(const QString& caption)
    {
        const auto panel = make<Panel>(gallery.place(caption, 300, 300));
        panel->setSize(300, 300);
        panel->setTitle(u"Scouting"_s);
        return panel;
    }

    Gallery gallery{0xE8E8E8};
    Shop shop;
};

} // namespace

TEST_F(UpgradesTest, ABadgeTellsHowManyAndABubbleWhich)
{
    const auto panel = place(u"panel"_s);
    EXPECT_FALSE(panel->_upgradesInfo->bIsVisible());
    panel->setUpgradesData({});
    // The bubble has only its title and the button to the shop.
    EXPECT_EQ(panel->_upgradesPopup->height(), 98);
    panel->setUpgradesData(upgrades({u"youth_def"_s, u"youth_benfica"_s, u"unheard_of"_s}));
    const GUIElement* badge = panel->_upgradesInfo;
    EXPECT_TRUE(gallery.driver.sees(u"3"_s));
    // The badge lies in the upper right corner of the panel, which is 300 wide.
    EXPECT_EQ(badge->x() + badge->width(), 292);
    EXPECT_EQ(badge->y(), 2);
    EXPECT_EQ(badge->height(), 20);

    const Ref<GUIUpgradesDisplayPopup> popup = panel->_upgradesPopup;
    gallery.driver.tap(panel->_upgradesInfo);
    EXPECT_TRUE(gallery.driver.sees(u"School of defence"_s));
    // An upgrade that the catalogue doesn't know has only the server's name.
    EXPECT_TRUE(gallery.driver.sees(u"unheard_of"_s));
    gallery.driver.tap(u"TO THE SHOP"_s);
    EXPECT_EQ(shop.sShown, u"stars"_s);
    // Four seconds after each opening the bubble closes by itself.
    gallery.driver.wait(5);
    EXPECT_FALSE(popup->bOpen());
    gallery.driver.tap(panel->_upgradesInfo);
    gallery.driver.wait(3);
    EXPECT_TRUE(popup->bOpen());
    panel->setUpgradesData(upgrades({u"youth_def"_s}));
    EXPECT_TRUE(popup->bIsDestroyed());
    EXPECT_FALSE(panel->_upgradesPopup->bOpen());
}

TEST_F(UpgradesTest, LeavesOutWhatDoesNotHelpThere)
{
    const auto config = make<Data_v_config_youth>();
    config->youth_available_building_upgrades =
        upgrades({u"youth_school_def"_s, u"youth_school_mid"_s, u"youth_benfica"_s});
    // The club has the upgrades with these indices. There is no fourth one in the list.
    config->youth_building_upgrades = Value::list({0, 1, 2, 3});
    const auto panel = place(u"panel"_s);
    EXPECT_EQ(panel->getValidUpgradesForContainer(*config).size(), 3);
    panel->vectExceptUpgrades({u"youth_school_mid"_s, u"youth_school_def"_s});
    const auto aValid = panel->getValidUpgradesForContainer(*config);
    ASSERT_EQ(aValid.size(), 1);
    EXPECT_EQ(aValid.first()->name, u"youth_benfica"_s);
}

TEST_F(UpgradesTest, Pictures)
{
    const auto closed = place(u"closed"_s), open = place(u"open"_s);
    // Twelve upgrades without names: only their number is seen.
    closed->setUpgradesData(upgrades(QString(11, u',').split(u',')));
    open->setUpgradesData(upgrades({u"youth_def"_s, u"youth_benfica"_s, u"unheard_of"_s}));
    gallery.driver.tap(open->_upgradesInfo);
    const auto badge = make<GUIUpgradesDisplayCountInfo>(gallery.place(u"the badge alone"_s, 32, 16));
    badge->setSize(32, 16);
    badge->setText(u"2"_s);
    gallery.driver.wait(1);
    gallery.shot(u"upgrades"_s);
}
