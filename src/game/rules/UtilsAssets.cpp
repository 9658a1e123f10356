#include "game/rules/UtilsAssets.h"

#include "core/config/Config.h"
#include "core/error/GameError.h"
#include "core/storage/Settings.h"
#include "core/util/Lookup.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "game/stores/DataStorageOpponent.h"

#include <QUrl>

QString UtilsAssets::getCurrencyIcon()
{
    static constexpr Coded<Literal> Icons[] = {{u"EUR", u"icons/header_currency_euro.swf"},
                                               {u"GBP", u"icons/header_currency_pound.swf"}};
    return lookup(Icons, Settings::CURRENCY_ISO(), u"icons/header_currency_dollar.swf");
}

QString UtilsAssets::getMatchTypeIcon(const QString& sMatchType)
{
    static constexpr Coded<Literal> Icons[] = {{u"masters", u"menu/ab_int_masters.swf"},
                                               {u"league", u"menu/ab_league.swf"},
                                               {u"cup", u"menu/ab_cup.swf"},
                                               {u"friendly", u"menu/ab_friendly.swf"},
                                               {u"relegation", u"icons/relegation.swf"},
                                               {u"youth", u"menu/ab_youth.swf"}};
    return lookup(Icons, sMatchType, u"menu/ab_1_on_1.swf");
}

QString UtilsAssets::getLiveTickerIconPath(const QString& sEventType)
{
    static constexpr Coded<Literal> Icons[] = {{u"goal", u"icons/liveticker_goalicon.swf"},
                                               {u"ycard", u"icons/card_yellow.swf"},
                                               {u"rcard", u"icons/card_red.swf"},
                                               {u"yrcard", u"icons/card_yellow_red.swf"},
                                               {u"injury", u"icons/player_injured.swf"},
                                               {u"exchange", u"icons/exchange_player.swf"},
                                               {u"talent", u"icons/talent.swf"}};
    const Coded<Literal>* found = findCode(Icons, sEventType);
    // An event that the client doesn't know is an error, which this throws.
    if (!found)
        GameError::error(GameError::ERROR_UNKNOWN_IDENTIFIER);
    return found->value;
}

QString UtilsAssets::getRarityCardPath(qint64 nCardID)
{
    static constexpr Coded<Literal> Icons[] = {{u"common", u"icons/liveticker_rarity_common.swf"},
                                               {u"uncommon", u"icons/liveticker_rarity_uncommon.swf"},
                                               {u"rare", u"icons/liveticker_rarity_rare.swf"},
                                               {u"ultrarare", u"icons/liveticker_rarity_ultrarare.swf"},
                                               {u"special", u"icons/liveticker_rarity_special.swf"}};
    const auto* card = ConstantDataStorage::dataVectCards()->getElementById<Data_card>(nCardID);
    if (!card)
        throw Error(u"Card not found - cannot extract rarity"_s);
    const Coded<Literal>* found = findCode(Icons, card->rarity.toLower());
    return found ? found->value.text() : QString();
}

QString UtilsAssets::getTalentPath(const QString& sTalent) { return u"icons/talent_%1.swf"_s.arg(sTalent); }

std::pair<QString, QString> UtilsAssets::splitTrophyPath(const QString& sTrophyPath)
{
    const qsizetype file = sTrophyPath.lastIndexOf(u'/') + 1;
    return {file ? sTrophyPath.left(file) : u"/"_s, sTrophyPath.mid(file)};
}

QString UtilsAssets::getSponsorLogoUrl(const QString& sLogo)
{
    if (sLogo.isEmpty())
        return {};
    return Config::MEDIA_HOST() + u"game/gfx/sponsor/"_s + QString::fromLatin1(QUrl::toPercentEncoding(sLogo));
}

QString UtilsAssets::getSponsorLogoUrlByClubType(const QString& sClub)
{
    const QString side = sClub.toLower();
    const Data_club* club = side == u"home"   ? DataStorage::dataClub().get()
                            : side == u"away" ? DataStorageOpponent::dataClub().get()
                                              : nullptr;
    return getSponsorLogoUrl(club ? club->pic_sponsor_logo : QString());
}
