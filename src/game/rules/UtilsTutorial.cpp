#include "game/rules/UtilsTutorial.h"

#include "core/remoteservice/GatewayRoles.h"
#include "core/storage/Settings.h"
#include "core/util/Conversion.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"

namespace {

// The texts in the picture that these tasks of these quests show. The numbers are the ids that the server gives them.
struct Picture {
    QList<int> quests;
    QList<int> tasks;
    QList<QString> texts;
};

const QList<Picture>& pictures()
{
    static const QList<Picture> Pictures = {
        {{7}, {1}, {u"text_logoinfo"_s, u"label_change_caps"_s}},
        {{7},
         {2},
         {u"label_clubname_caps"_s, u"label_actualname_colon"_s, u""_s, u"label_newname_colon"_s, u""_s,
          u"label_change_caps"_s, u"text_nameinfo"_s}},
        {{8, 30}, {0}, {u"label_team"_s, u"label_lineup"_s}},
        {{9}, {1}, {u"label_matches"_s, u"label_ticker"_s}},
        {{10, 11, 15, 29, 47, 50, 70, 72, 81, 83}, {0}, {u"label_club"_s, u"label_arena"_s}},
        {{13, 25, 60, 65, 82, 85}, {0}, {u"label_team"_s, u"label_training"_s}},
        {{14}, {0}, {u"label_club"_s, u"label_sponsors"_s}},
        {{14},
         {1},
         {u"text_sponsorinfo2"_s, u"text_getsponsor"_s, u"text_sponsorcontract"_s, u"label_upgrade_caps"_s,
          u"label_accept_caps"_s}},
        {{18}, {0}, {u"label_team"_s, u"label_squad"_s}},
        {{20}, {0}, {u"label_matches"_s, u"label_league"_s}},
        {{20}, {1}, {u"label_CC_DE"_s}},
        {{27, 28}, {0}, {u"label_club"_s, u"label_staff"_s}},
        {{33}, {0}, {u"label_matches"_s, u"label_mymatches"_s}},
        {{34}, {0}, {u"label_lineup"_s}},
        {{35}, {0}, {u"label_settings"_s}},
        {{35},
         {1},
         {u"label_settings"_s, u"label_game_caps"_s, u"label_account_caps"_s, u"label_export_caps"_s,
          u"text_accountsettings"_s, u"label_password"_s, u"label_email"_s, u"label_managername"_s,
          u"label_ignorelist"_s, u"label_privacy"_s, u"label_misc"_s, u"label_insert_old_pass"_s,
          u"label_insert_new_pass"_s, u"label_insert_again_pass"_s, u"label_change_caps"_s}},
        {{36}, {1}, {u"label_prices_caps"_s}},
        {{38}, {0}, {u"label_team"_s, u"label_transfer"_s}},
        {{38}, {1}, {u"label_bid_caps"_s}},
        {{47}, {2}, {u"label_reducetimeinfo"_s}},
        {{51}, {0}, {u"label_youth"_s, u"label_scouting"_s}},
        {{51}, {1, 2}, {u"label_card_caps"_s, u"label_scout"_s}},
        {{52}, {0}, {u"label_delete_caps"_s, u"label_toteam_caps"_s}},
        {{52}, {1}, {u"label_youth"_s, u"label_squad"_s}},
        {{52}, {2}, {u"label_observe_caps"_s}},
        {{55}, {0}, {u"label_1on1"_s, u"label_challenge"_s}},
        {{55}, {1}, {u"label_1on1_auto"_s}},
        {{64}, {0}, {u"label_detailed_infos"_s, u"label_active_quest"_s}},
        {{65}, {1}, {u"label_fifty_fifty_caps"_s}},
        {{71, 73}, {0}, {u"label_club"_s, u"label_merchandising"_s}},
        {{84}, {1}, {u"label_powerplay"_s}},
    };
    return Pictures;
}

// Returns the key for the name of the view that is open.
QString viewKey()
{
    const QString view = GatewayOwner::current().viewIdentifier();
    return u"label_"_s + (view.isEmpty() ? u"team"_s : view);
}

// Returns the value for the quest about uncovering a talent: the name of the footballer who has shown least of his.
Value nameOfUntalented()
{
    const auto squad = DataStorage::dataVectPlayer()->getElements<Data_player>();
    const auto found = std::ranges::min_element(squad, {}, [](const Ref<Data_player>& player) {
        return std::tuple(player->talent_activated, player->talent_level, player->talent_progress);
    });
    return Value::record({{u"nameofuntalented"_s, found == squad.end() ? u""_s : (*found)->surname}});
}

} // namespace

QList<QString> UtilsTutorial::getLabel(int nQuestId, int nTaskId)
{
    // These texts are known only now: the open view, the address of the website, and prices in the player's currency.
    const auto is = [&](int quest, int task) { return nQuestId == quest && nTaskId == task; };
    if (is(9, 0))
        return {viewKey()};
    if (is(35, 2))
        return {DataStorage::dataConfigInfo()->website_url};
    if (is(36, 2))
        return QList<QString>(3, Settings::CURRENCY_SYMBOL());
    // The amounts are those in the picture, and not the club's.
    if (is(71, 1))
        return {Conversion::currency(2), u"label_produce_caps"_s};
    if (is(73, 1))
        return {Conversion::currency(2)};
    if (is(73, 2))
        return {u"label_price"_s, Conversion::currency(5), Conversion::currency(0)};
    for (const Picture& picture : pictures())
        if (picture.quests.contains(nQuestId) && picture.tasks.contains(nTaskId))
            return picture.texts;
    return {};
}

Value UtilsTutorial::getReplacement(int nQuestId)
{
    switch (nQuestId) {
    // The quest in which the player names his club. Its text says what another name costs.
    case 7:
        return Value::record({{u"0"_s, Settings::CURRENCY_SYMBOL()}});
    // Two quests about the training plan.
    case 13:
    case 25:
        return Value::record({{u"day_after_today"_s, getTomorrowLabel()}});
    case 18:
        return nameOfUntalented();
    // The quest about the manager's name.
    case 41:
        return Value::record({{u"defaultclubname"_s, DataStorage::dataClub()->v_name_full},
                              {u"manager"_s, DataStorage::dataAccount()->alias},
                              {u"0"_s, DataStorage::dataAccount()->v_no_of_clubs}});
    // The quest about the first one-on-one.
    case 55:
        return Value::record({{u"0"_s, DataStorage::dataConfigTorvel1on1()->maxMatchPoints}});
    // The quest whose text says when the day's first training session begins.
    case 84:
        return Value::record({{u"0"_s, GUITrainingUtils::startLabel(1)}});
    default:
        return Value::record();
    }
}

QString UtilsTutorial::getTomorrowLabel() { return UtilsLoca::getDay(GUITrainingUtils::tomorrow()); }
