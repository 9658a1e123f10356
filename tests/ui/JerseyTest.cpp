#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/player/jersey/DragItemPolicyJersey.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/jersey/GUIJersey.h"
#include "elements/player/portrait/GUIFadablePlayerPortrait.h"
#include "elements/player/portrait/GUIPlayerPortraitAndName.h"
#include "elements/player/shirt/GUIIconJersey.h"
#include "elements/player/shirt/GUIShirt.h"
#include "elements/player/slides/GUIPlayerSkills.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GameLook.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

class JerseyTest : public testing::Test {
protected:
    JerseyTest()
    {
        initGameLook();
        Style::TEXT_DIRECTION(u"ltr"_s);
        const auto config = make<Data_v_config_player>();
        // Whoever is out for up to ten days is only bruised.
        config->bruised_max = 10;
        DataStorage::getInstance()->setConfigPlayer(config);
    }

    static Ref<Data_player> player(int id, const QString& position)
    {
        const auto player = make<Data_player>();
        player->player_id = player->v_id = player->trikot_number = id;
        player->position = player->v_training_pos = position;
        player->strength = 7;
        return player;
    }
    Ref<GUIJersey> jersey(const QString& caption, const Ref<Data_player>& player, const QString& match = {})
    {
        const auto jersey = make<GUIJersey>(gallery.place(caption, 60, 66));
        jersey->setSize(60);
        // With the icon for the state of the footballer.
        jersey->setData(player, true, match);
        return jersey;
    }

    Gallery gallery;
};

} // namespace

TEST_F(JerseyTest, TellsOfCardsInjuriesAndRoles)
{
    // The third yellow card bars a footballer from the league, the second one from the masters. No card counts in a
    // friendly, and an injury is shown before a card.
    const struct {
        const char* name;
        Literal match;
        double yellow, red;
        int injury;
        Literal icon;
    } cases[] = {{"one yellow", u"league", 1, 0, 0, u"icons/card_yellow.swf"},
                 {"two yellow", u"league", 2, 0, 0, u"icons/card_yellow_yellow.swf"},
                 {"three yellow", u"league", 3, 0, 0, u"icons/card_red.swf"},
                 {"masters, two", u"masters", 2, 0, 0, u"icons/card_red.swf"},
                 {"friendly", u"friendly", 3, 1, 0, u""},
                 {"injured and barred", u"cup", 0, 1, 30, u"icons/player_injured.swf"}};
    int number = 1;
    for (const auto& expected : cases) {
        const Ref<Data_player> data = player(number++, u"mid"_s);
        data->yellow_cards_actual = data->yellow_cards_actual_im = data->yellow_cards_actual_cup = expected.yellow;
        data->red_cards_actual = data->red_cards_actual_cup = expected.red;
        data->injury = expected.injury;
        const auto shown = jersey(QString::fromLatin1(expected.name), data, expected.match);
        EXPECT_EQ(shown->icon()->sImage(), QString(expected.icon)) << expected.name;
    }
    constexpr bool Captain = true, Corner = true, Freekick = true, Penalty = true;
    for (const Literal position : std::initializer_list<Literal>{u"kep", u"def", u"wng", u"off"})
        jersey(position, player(11, position))->setRoles(Captain, Corner, Freekick, Penalty);
    const Ref<Data_player> learner = player(23, u"def"_s);
    learner->v_training_pos = u"off"_s;
    jersey(u"learns"_s, learner)->setCurrentInfo(GUIJersey::STRENGTH, 7.3);

    // The slots of a pitch. Those with the number 0 are empty.
    const struct {
        const char* position;
        int number;
    } slots[] = {{"mid", 0}, {"mid/off", 0}, {"def/wng", 5}, {"kep", 1}};
    for (const auto& slot : slots) {
        const auto target = make<GUIDragTargetSlotJersey>(gallery.place(QString::fromLatin1(slot.position), 60, 66));
        target->setSize(60);
        target->setPosition(QString::fromLatin1(slot.position));
        if (slot.number > 0)
            target->setItemData(player(slot.number, u"def"_s));
        target->highlight(slot.number == 1);
    }
    gallery.driver.wait(1);
    gallery.shot(u"jerseys"_s);
}

TEST_F(JerseyTest, ASlotInAListTakesOnlyItsOwnFootballerBack)
{
    const auto policy = make<DragItemPolicyJersey>(5);
    const auto item = make<GUIDragItemJersey>(gallery.root);
    item->setSize(1, 1);
    EXPECT_FALSE(policy->checkPolicy(item)) << "the jersey is nobody's";
    item->setData(player(6, u"def"_s));
    EXPECT_FALSE(policy->checkPolicy(item));
    item->setData(player(5, u"def"_s));
    EXPECT_TRUE(policy->checkPolicy(item));
}

TEST_F(JerseyTest, KeepsShowingAStrengthWhenThePlayerChanges)
{
    NotificationSystem* feed = NotificationSystem::getInstance();
    const Value row = Value::record({{u"player_id"_s, 9}, {u"position"_s, u"off"}, {u"trikot_number"_s, 10}});
    const auto tell = [&](const QString& type, const Value& row) {
        feed->handleNotificationData(Value::record({{type + u"_9"_s, row}}));
        feed->dispatchAllNotifications();
    };
    tell(u"player"_s, row);
    const auto shown = jersey(u"9"_s, as<Data_player>(Data::getInstance(u"player"_s, {}, 9)));
    shown->setCurrentInfo(GUIJersey::STRENGTH, 6.5);
    Value changed = row.copyOfMembers();
    changed.set(u"injury"_s, 50);
    tell(u"player"_s, changed);
    EXPECT_EQ(shown->txtNumber()->sText(), u"6.5");
    EXPECT_FALSE(shown->icon()->sImage().isEmpty());
    // 0 is a strength like any other. Only a call without a strength leaves the last one on the jersey.
    shown->setCurrentInfo(GUIJersey::STRENGTH, 0);
    EXPECT_EQ(shown->txtNumber()->sText(), u"0.0");
}

TEST_F(JerseyTest, AnEyeTellsWhoIsObserved)
{
    const auto player = make<Data_youthplayer>();
    player->position = u"mid"_s;
    player->trikot_number = 7;
    const auto shirt = make<GUIJersey>(gallery.place(u"youth"_s, 60, 66));
    shirt->setSize(60);
    // Returns the colour of the eye; 0 if there is none.
    const auto eye = [&](int observe, bool canBePromoted) {
        player->observe = observe;
        player->v_is_promoteable = canBePromoted;
        shirt->setData(player);
        return shirt->icon()->sImage().isEmpty() ? 0 : shirt->icon()->styleGUIImage()->nTintColor;
    };
    EXPECT_EQ(eye(0, true), 0);
    // The eye is orange, and green once the player can come to the first team.
    EXPECT_EQ(eye(2, false), 0xFFAC4E);
    EXPECT_EQ(eye(2, true), 0x007700);
    EXPECT_EQ(shirt->txtNumber()->sText(), u"7");
    gallery.shot(u"youth jersey"_s);
    shirt->clear();
    EXPECT_TRUE(shirt->icon()->sImage().isEmpty());
    EXPECT_TRUE(shirt->txtNumber()->sText().isEmpty());
}

TEST_F(JerseyTest, DressesClubsAndPlayers)
{
    const KQ_Struct_Jersey stripes = {0xC01020, 0xFFFFFF, u"standard_jersey_3.swf"_s, {}};
    for (const Literal size : {GUIShirt::JERSEY_SMALL, GUIShirt::JERSEY_LARGE, GUIShirt::JERSEY_FULLSIZE}) {
        const auto shirt = make<GUIShirt>(gallery.place(size, 120, 120));
        shirt->sShirtSize(size);
        shirt->setSize(120, 120);
        shirt->setData(stripes);
    }
    const auto portrait = make<GUIFadablePlayerPortrait>(gallery.place(u"portrait"_s, 100, 100));
    portrait->setSize(100, 100);
    portrait->setShirtData(stripes);
    make<GUIPlayerPortraitAndName>(gallery.place(u"nobody"_s, 127, 145));
    const auto bid = make<GUIIconJersey>(gallery.place(u"bid for"_s, 40, 40));
    bid->setSize(40, 40);
    bid->setData({u"off"_s, 9, u"icons/ysq_eyeopen.swf"_s});

    for (int design = 1; design <= 9; ++design) {
        const auto club = make<Data_v_avatar>();
        club->standard_logo_active = 1;
        club->v_logo_filename = u"standard_logo_%1.swf"_s.arg(design);
        club->v_logo_color1 = 0x1050A0;
        club->v_logo_color2 = 0xF0D020;
        const auto avatar = make<GUIAvatar>(gallery.place(QString::number(design), 70, 70));
        avatar->setSize(70, 70);
        avatar->setData(club);
    }
    const auto unknown = make<GUIAvatar>(gallery.place(u"unknown"_s, 70, 70));
    unknown->setSize(70, 70);
    unknown->setData(Data_v_avatar::getQuestionMarkLogo());
    gallery.driver.wait(1);
    gallery.shot(u"shirts and logos"_s);
}

TEST_F(JerseyTest, ASkillIsShownAsItWasBeforeItsGain)
{
    const Ref<Data_player> data = player(7, u"off"_s);
    data->prop_kep = data->prop_def = data->prop_mid = data->prop_wng = data->prop_experience = 12.4;
    data->prop_off = 64.9;
    const auto skills = make<GUIPlayerSkills>(gallery.place(u"skills"_s, 420, 200));
    skills->setSize(420, 200);
    // The gains stand in the order of the rows: the fifth one is scoring, which has gone up by 3, from 61.9 to 64.9.
    skills->showStatDiff(*data, {0, 0, 0, 0, 3, 0});
    EXPECT_TRUE(gallery.driver.sees(u"61 +3"_s));
    gallery.shot(u"skills"_s);
    // Gains can have decimals.
    data->prop_off = 32.3;
    skills->showStatDiff(*data, {0, 0, 0, 0, 0.3, 0});
    EXPECT_TRUE(gallery.driver.sees(u"32 +0.3"_s));
    skills->update(*data);
    EXPECT_FALSE(gallery.driver.sees(u"32 +0.3"_s));
}

TEST_F(JerseyTest, TheOwnLogoFollowsItsClub)
{
    NotificationSystem* feed = NotificationSystem::getInstance();
    const auto tell = [&](const Value& row) {
        feed->handleNotificationData(Value::record({{u"club_3"_s, row}}));
        feed->dispatchAllNotifications();
    };
    Value row = Value::record({{u"club_id"_s, 3},
                               {u"club_db"_s, u"int"},
                               {u"standard_logo_active"_s, 1},
                               {u"v_logo_filename"_s, u"standard_logo_2.swf"}});
    const auto club = as<Data_club>(Data::getInstance(u"club"_s, row, 3));
    DataStorage::getInstance()->setClub(club);
    // The second emblem was told to show this design, and doesn't follow its club.
    const auto shown = make<GUIAvatar>(gallery.place(u"own"_s, 70, 70)), designed = make<GUIAvatar>(gallery.root);
    for (const auto& avatar : {shown, designed}) {
        avatar->setSize(70, 70);
        avatar->setData(club->dataAvatar, avatar == designed);
    }
    row.set(u"v_logo_filename"_s, u"standard_logo_5.swf");
    tell(row);
    // News about something else, which have no logo.
    tell(Value::record({{u"club_id"_s, 3}, {u"club_db"_s, u"int"}, {u"money"_s, 5}}));
    EXPECT_EQ(shown->imgShadow()->sImage(), u"avatar/standard_logo_5_shadow.swf");
    EXPECT_EQ(designed->imgShadow()->sImage(), u"avatar/standard_logo_2_shadow.swf");
}
