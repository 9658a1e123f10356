/*
 * Feeds a player selector with lists, taps, ids and news of the squad, and checks whom it selects
 * and how often it tells so. The listener notes a surname for each change event, and the tests
 * empty that list as they read it, so a check covers only what happened since the last one. Two
 * tests hand over their lists directly. The last one lets the selector follow the shared data
 * store, where news is handled with a delay and the test has to let time pass.
 */
#include "core/events/ElementEvent.h"
#include "core/util/GLocale.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/controls/GameLook.h"
#include "runtime/base/Error.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// Reads the player from the selector while the event is being handled. So the names also prove
// that the selection is already up to date when the owner is told.
struct Owner : Object {
    void onChange(const ElementEvent& event)
    {
        aNames += as<GUIPlayerSelector>(event.element())->getSelectedPlayer()->surname;
    }
    // Leaves the list empty for the next check. A call whose result is dropped serves to forget
    // earlier events.
    QStringList taken() { return std::exchange(aNames, {}); }
    QStringList aNames;
};

class PlayerSelectorTest : public testing::Test {
protected:
    // The selector exists already when this body runs. Look, labels and club are in place before a
    // test gives it any players.
    PlayerSelectorTest()
    {
        initGameLook();
        for (const auto& [sKey, sText] : {std::pair(u"label_birthday"_s, u"Birthday"_s),
                                          {u"label_strength"_s, u"Strength"_s},
                                          {u"label_position"_s, u"Position"_s},
                                          {u"label_keeper"_s, u"Goalkeeper"_s},
                                          {u"label_striker"_s, u"Striker"_s}})
            GLocale::setLangString(sKey, sText);
        const auto club = make<Data_club>();
        club->v_jersey_home_color1 = 0xB01020;
        club->v_jersey_home_color2 = 0xFFFFFF;
        club->v_jersey_home_pic_url = u"jersey_stripes"_s;
        DataStorage::getInstance()->setClub(club);
        selector->addEventListener(ElementEvent::CHANGE_EVENT, {owner.get(), &Owner::onChange});
    }

    // Players differ only in id, surname and position. The first name is shared, so the surname
    // tells them apart on the screen.
    static Ref<Data_player> player(int nId, const QString& sSurname, const QString& sPosition = u"off"_s)
    {
        return newRecord<Data_player>(Value::record({{u"player_id"_s, nId},
                                                     {u"firstname"_s, u"Tom"_s},
                                                     {u"surname"_s, sSurname},
                                                     {u"position"_s, sPosition},
                                                     {u"strength"_s, 7.25}}));
    }

    // The order of these members matters: the selector is placed in the gallery while it is being
    // built, so the gallery must come first.
    Gallery gallery{0xE8E8E8};
    Ref<GUIPlayerSelector> selector = make<GUIPlayerSelector>(gallery.place(u"player"_s, 348, 105));
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(PlayerSelectorTest, StepsThroughPlayers)
{
    const auto ash = player(1, u"Ash"_s), birch = player(2, u"Birch"_s), cedar = player(3, u"Cedar"_s, u"kep"_s);
    selector->updatePlayerList({ash, birch, cedar});
    EXPECT_EQ(owner->taken(), QStringList{u"Ash"_s});
    EXPECT_TRUE(gallery.driver.sees(u"Tom Ash"_s));
    // The arrow at the left leads from the first footballer to the last.
    gallery.driver.tap(selector->localToGlobal({10, 50}));
    // Cedar is the only one here with the position "kep", so this label shows that the last player
    // is on view.
    EXPECT_TRUE(gallery.driver.sees(u"Goalkeeper"_s));
    EXPECT_EQ(owner->taken(), QStringList{u"Cedar"_s});
    gallery.shot(u"player-selector"_s);
    // Takes a player's id and not an index: 2 is Birch, who stands at index 1.
    selector->selectPlayer(2);
    EXPECT_EQ(owner->taken(), QStringList{u"Birch"_s});
    // The same footballer again, and one who is not in the list.
    selector->selectPlayer(2);
    selector->selectPlayer(4);
    EXPECT_EQ(owner->taken(), QStringList());

    // The chosen footballer stays, wherever he is in the new list. If he is gone, the first one takes his place.
    selector->updatePlayerList({birch, ash});
    // Birch moved from index 1 to 0. A new list is reported even though the chosen player is the
    // same.
    EXPECT_EQ(selector->getSelectedIndex(), 0);
    EXPECT_EQ(owner->taken(), QStringList{u"Birch"_s});
    selector->updatePlayerList({ash, cedar});
    EXPECT_EQ(owner->taken(), QStringList{u"Ash"_s});
    // Clears the selection silently: the next check finds one "Ash", which comes from selecting
    // him again.
    selector->resetIndex();
    EXPECT_FALSE(selector->getSelectedPlayer());
    selector->selectPlayer(1);
    EXPECT_EQ(owner->taken(), QStringList{u"Ash"_s});
    // Two players have the indexes 0 and 1, so 2 is the first one out of range.
    EXPECT_THROW(selector->selectIndex(2), Error);

    selector->updatePlayerList({});
    gallery.driver.tap(selector->localToGlobal({10, 50}));
    // With an empty list the index is -1, and a tap on the arrow neither changes that nor tells
    // the owner anything.
    EXPECT_EQ(selector->getSelectedIndex(), -1);
    EXPECT_EQ(owner->taken(), QStringList());
}

TEST_F(PlayerSelectorTest, ShowsWholeNames)
{
    const auto keeper = player(1, u"Meyerhofer"_s, u"kep"_s);
    keeper->firstname = u"Christian"_s;
    keeper->nickname = u"The Wall"_s;
    selector->updatePlayerList({keeper});
    EXPECT_TRUE(gallery.driver.sees(u"Christian \"The Wall\" Meyerhofer"_s));
}

TEST_F(PlayerSelectorTest, FollowsTheSquad)
{
    auto* store = DataStorage::getInstance();
    store->updatePlayer(player(1, u"Ash"_s));
    store->updatePlayer(player(2, u"Birch"_s));
    // From here on the players come from the store, so both must be in it before one is selected
    // by id.
    selector->bUseServerData(true);
    selector->selectPlayer(2);
    // The selector follows the squad, and takes no other list.
    selector->updatePlayerList({player(3, u"Cedar"_s)});
    EXPECT_EQ(selector->vSortedPlayerData().size(), 2);
    // Forgets the events of the preparation, so that only the news counts below.
    owner->taken();

    // Has the id of the selected player, so the news replaces his data and the selection stays
    // with him.
    const auto renamed = player(2, u"Beech"_s);
    // After a day of training there is news of the whole squad, which the selector tells its owner once.
    NotificationSystem::getInstance()->dispatchNotification(player(1, u"Ash"_s));
    NotificationSystem::getInstance()->dispatchNotification(renamed);
    gallery.driver.wait(0.1);
    EXPECT_EQ(owner->taken(), QStringList{u"Beech"_s});
    EXPECT_TRUE(gallery.driver.sees(u"Tom Beech"_s));
    // The selector works through news a moment later, and skips them if it no longer follows the squad by then.
    NotificationSystem::getInstance()->dispatchNotification(renamed);
    selector->bUseServerData(false);
    NotificationSystem::getInstance()->dispatchNotification(renamed);
    gallery.driver.wait(0.1);
    // One piece of news was waiting when the selector stopped following, and the other came
    // afterwards. Neither reaches the owner.
    EXPECT_EQ(owner->taken(), QStringList());
}
