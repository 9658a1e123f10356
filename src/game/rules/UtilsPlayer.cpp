#include "game/rules/UtilsPlayer.h"

#include "core/types/Constants.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Mapping.h"
#include "game/rules/Ownership.h"
#include "game/rules/Rules.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/ServerDay.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"

namespace {

// Returns the days or weeks until the contract ends, rounded up. The unit is given in seconds.
int unitsUntilContractEnd(const Data_player& player, qint64 unit)
{
    // The contract ends when its last day begins. Once summer time has begun or ended, the stamp of that day may lie an
    // hour before it: startOfDayMeantBy() allows for that. A server that goes by UTC has no summer time.
    const qint64 nStamp = player.v_contract_end;
    const bool bClocksChange = ServerDay::offset() != 0;
    const qint64 left = secondsLeft(bClocksChange ? ServerDay::startOfDayMeantBy(nStamp) : ServerDay::startOf(nStamp));
    return left > 0 ? int((left + unit - 1) / unit) : 0;
}

// Footballers and clubs name these columns alike.
template <class Record>
KQ_Struct_Jersey jerseyOf(const Record& record, bool isKeeper, bool isHome, const QString& sponsor)
{
    // Keepers wear black.
    if (isKeeper)
        return {0, 0, u""_s, sponsor};
    if (isHome)
        return {quint32(record.v_jersey_home_color1), quint32(record.v_jersey_home_color2),
                record.v_jersey_home_pic_url, sponsor};
    return {quint32(record.v_jersey_away_color1), quint32(record.v_jersey_away_color2), record.v_jersey_away_pic_url,
            sponsor};
}

// Whether the footballer plays for that club. Some rows, such as those of the transfer market, name no database.
bool playsFor(const Data_v_player_base& player, const Data_club* club)
{
    return club && club->club_id == player.club_id && (player.db().isEmpty() || player.db() == club->club_db);
}

QList<Ref<Data_player>> squad() { return DataStorage::dataVectPlayer()->getElements<Data_player>(); }

} // namespace

bool UtilsPlayer::isUserOwner(const Data_v_player_base& player) { return playsFor(player, DataStorage::dataClub()); }

bool UtilsPlayer::isPlayerEntity(const Data_v_player_base& player) { return as<const Data_player>(&player); }

QString UtilsPlayer::getName(const Data_v_player_base& player, bool bShowNickname)
{
    const auto* full = as<const Data_v_player_master>(&player);
    const QString nickname = bShowNickname && full ? full->nickname : QString();
    if (nickname.isEmpty())
        return player.firstname + u" "_s + player.surname;
    return u"%1 \"%2\" %3"_s.arg(player.firstname, nickname, player.surname);
}

QString UtilsPlayer::getBirthday(const Data_v_player_master& player, bool bShowAge)
{
    // A stamp that the row lacks is NaN. "<= 0" would not catch it.
    if (!(player.v_birthday_stamp > 0) || player.age <= 0)
        return u"?"_s;
    const QString day = ServerDay::text(qint64(player.v_birthday_stamp), !ServerDay::WithYear);
    return bShowAge ? u"%1 (%2)"_s.arg(day).arg(player.age) : day;
}

QString UtilsPlayer::getPosition(const Data_v_player_base& player)
{
    return Mapping::mapPlayerPositionToPositionLabel(player.position);
}

QString UtilsPlayer::getStrength(const Data_v_player_base& player)
{
    const QString sNumber = getStrengthNumber(player);
    return player.strength > 0 ? GLocale::getLang(u"label_base_short"_s) + u" "_s + sNumber : sNumber;
}

QString UtilsPlayer::getStrengthNumber(const Data_v_player_base& player)
{
    return player.strength > 0 ? Conversion::numberDec(player.strength, 1) : u"?"_s;
}

QString UtilsPlayer::getFootIcon(const QString& sFoot)
{
    static constexpr Coded<Literal> Icons[] = {{Rules::FOOT_LEFT, u"icons/foot_left.swf"},
                                               {Rules::FOOT_RIGHT, u"icons/foot_right.swf"},
                                               {Rules::FOOT_BOTH, u"icons/feet.swf"}};
    return lookup(Icons, sFoot, u"");
}

bool UtilsPlayer::isBorrowed(const Data_player& player)
{
    return player.player_type == Data_player::PLAYER_TYPE_LOAN ||
           player.player_type == Data_player::PLAYER_TYPE_TOP_LOAN;
}

int UtilsPlayer::getRemnantContractTime(const Data_player& player)
{
    return unitsUntilContractEnd(player, Constants::WEEK_IN_SECS);
}
int UtilsPlayer::getRemnantContractDays(const Data_player& player)
{
    return unitsUntilContractEnd(player, Constants::DAY_IN_SECS);
}

bool UtilsPlayer::hasContractOffer(const Data_player& player)
{
    const QList<Value> offers = player.v_contracts.values();
    return std::ranges::any_of(offers, [](const Value& offer) { return offer[u"isOfferValid"_s].toBool(); });
}

bool UtilsPlayer::isTalentUncovered(const Data_v_player_base& player)
{
    return player.talent_level > 0 || player.talent_activated > 0;
}

int UtilsPlayer::getNumOfEncouragedTalentSlots(const Data_v_player_base& player)
{
    return player.talent_level + player.talent_activated;
}

double UtilsPlayer::getTalentSlotProgress(const Data_v_player_base& player, int nSlot, double nExtraProgress)
{
    if (nSlot < player.talent_level)
        return 1;
    const double needed =
        DataStorage::dataConfigPlayer()->talent_points_per_talent_level.values().value(nSlot).toNumber();
    if (nSlot >= getNumOfEncouragedTalentSlots(player) || !(needed > 0))
        return 0;
    // The talent that is being trained fills the first slot that is not full.
    const qint64 progress = nSlot == player.talent_level ? player.talent_progress : 0;
    return (double(progress) + nExtraProgress) / needed;
}

bool UtilsPlayer::isDoped(const Data_v_player_master& player) { return player.doped_stamp > 0; }

int UtilsPlayer::getRemainingDopedTime(const Data_v_player_master& player)
{
    return int(std::max<qint64>(secondsLeft(player.doped_stamp), 0) / Constants::DAY_IN_SECS);
}

bool UtilsPlayer::isInjured(const Data_v_player_master& player)
{
    // The first condition tells who is healthy also while the server's limit is not known yet.
    return player.injury > 0 && player.injury > DataStorage::dataConfigPlayer()->bruised_max;
}

bool UtilsPlayer::isBruised(const Data_v_player_master& player) { return player.injury > 0 && !isInjured(player); }

double UtilsPlayer::calcMatchStrength(const Data_player* player, const QString& sSlotType, bool bIsBench, int nSlotX)
{
    if (!player)
        return 0;
    // For each type of place there are three strengths: on the left, in the centre and on the right.
    constexpr int Left = 0, Centre = 1, Right = 2;
    const int side = bIsBench ? Centre : nSlotX > RIGHT_X_BORDER ? Right : nSlotX < LEFT_X_BORDER ? Left : Centre;
    return player->v_slot_strengths[sSlotType.toUpper()].values().value(side, 0).toNumber();
}

KQ_Struct_Jersey UtilsPlayer::getJerseyColorByPlayer(const Data_v_player_base& player, bool bHome)
{
    const bool bKeeper = player.position == Rules::POSITION_KEP;
    // The club may have chosen other shirts since the footballer's row came.
    if (isOwnClub(player.club_id, player.db()))
        return getJerseyColorByClub(*DataStorage::dataClub(), bKeeper, bHome);
    QString sponsor = u""_s;
    for (const Data_club* club : {DataStorage::dataClub().get(), DataStorageOpponent::dataClub().get()})
        if (playsFor(player, club)) {
            sponsor = club->v_sponsor_logo_pic_url;
            break;
        }
    return jerseyOf(player, bKeeper, bHome, sponsor);
}

KQ_Struct_Jersey UtilsPlayer::getJerseyColorByClub(const Data_v_club_master& club, bool bKeeper, bool bHome)
{
    return jerseyOf(club, bKeeper, bHome, club.v_sponsor_logo_pic_url);
}

Data_card* UtilsTopPlayer::getTopPlayerCoupon()
{
    return as<Data_card>(ConstantDataStorage::dataVectCards()->getElementByProps(
        Data_card::DATA_ID, Value::record({{u"name"_s, u"top_player"}})));
}

bool UtilsTopPlayer::hasTopPlayerCoupon()
{
    const Data_card* coupon = getTopPlayerCoupon();
    const auto stacks = DataStorage::dataVectCardStack()->getElements<Data_v_card_stack>();
    return coupon && std::ranges::any_of(stacks, [&](const Ref<Data_v_card_stack>& stack) {
               return stack->card_id == coupon->card_id && stack->amount > 0;
           });
}

Data_player* UtilsTopPlayer::getHiredTopPlayer()
{
    return as<Data_player>(DataStorage::dataVectPlayer()->getElementByProps(Data_player::DATA_ID,
                                                                            Value::record({{u"top_player"_s, true}})));
}

bool UtilsTopPlayer::isTopPlayerAvailable() { return DataStorage::dataConfigClub()->topPlayer.toBool(); }

bool UtilsTopPlayer::isTopPlayerVisible()
{
    const QList<Ref<Data_player>> players = squad();
    return isTopPlayerAvailable() || std::ranges::any_of(players, [](const Ref<Data_player>& player) {
               return player->top_player &&
                      secondsLeft(player->stamp + DataStorage::dataConfigGame()->top_player_hired_duration) >= 0;
           });
}

qint64 UtilsSquad::getNumOfFreePlaces()
{
    const Ref<Data_club>& club = DataStorage::dataClub();
    return club ? club->max_squad_size - DataStorage::dataVectPlayer()->length() : 0;
}

double UtilsSquad::getConditionValue(const QString& sProperty, double nExtraValue)
{
    static constexpr Literal Conditions[] = {Rules::PROPERTY_FORM, Rules::PROPERTY_FRESHNESS, Rules::PROPERTY_STAMINA};
    const QList<Ref<Data_player>> players = squad();
    double sum = nExtraValue;
    // Other properties have no average: only the extra value counts.
    if (std::ranges::find(Conditions, sProperty) != std::end(Conditions))
        for (const Ref<Data_player>& player : players)
            sum += player->get(sProperty).toNumber();
    return players.isEmpty() ? 0 : sum / double(players.size());
}
