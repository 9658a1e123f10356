#include "game/rules/UtilsLoca.h"

#include "core/error/GameError.h"
#include "core/types/Constants.h"
#include "core/util/GLocale.h"
#include "core/util/Lookup.h"
#include "game/records/DataConfig.h"
#include "game/rules/Rules.h"
#include "game/stores/DataStorage.h"

static QString dayKey(const QString& day)
{
    if (std::ranges::find(Constants::DAYS, day) == std::end(Constants::DAYS))
        GameError::error(u"Unkown weekday!"_s);
    return u"label_"_s + day;
}

QString UtilsLoca::getDay(const QString& sDay) { return GLocale::getLang(dayKey(sDay)); }
QString UtilsLoca::getDayShort(const QString& sDay) { return GLocale::getLang(dayKey(sDay) + u"_short_caps"_s); }

QList<QString> UtilsLoca::getDays()
{
    QList<QString> days;
    for (const Literal& day : Constants::DAYS)
        days.append(getDay(day));
    return days;
}

QString UtilsLoca::getMatchTypeLocaString(const QString& sMatchType, bool bIsLicenced, bool bShortVersion)
{
    static constexpr Coded<Literal> Keys[] = {{u"league", u"label_league_caps"},
                                              {u"friendly", u"label_friendly_caps"},
                                              {u"training", u"label_friendly_caps"},
                                              {u"cup", u"label_cup_caps"},
                                              {u"relegation", u"label_playoff_caps"},
                                              {u"torvel-tournament", u"label_torvel_friendly_caps"},
                                              {u"torvel-friendly", u"label_torvel_friendly_caps"},
                                              {u"masters", u"label_masters_caps"},
                                              {u"tutorial-1on1-adhoc", u"label_testmatch_caps"}};
    static constexpr Coded<Literal> ShortKeys[] = {{u"friendly", u"label_friendly_ultrashort"},
                                                   {u"training", u"label_friendly_ultrashort"},
                                                   {u"masters", u"label_masters_short_caps"}};
    static constexpr Coded<Literal> LicencedKeys[] = {{u"torvel-1on1", u"label_topteams_caps_long"},
                                                      {u"torvel-1on1-adhoc", u"label_topteams_caps_long"}};
    Literal key = lookup(Keys, sMatchType, u"label_1on1_caps");
    if (bShortVersion)
        key = lookup(ShortKeys, sMatchType, key);
    if (bIsLicenced)
        key = lookup(LicencedKeys, sMatchType, key);
    return GLocale::getLang(key);
}

QString UtilsLoca::getFormationPresetTypeLocaString(const QString& sLabel)
{
    static constexpr Coded<Literal> Keys[] = {
        {u"standard", u"label_presetleague2"},  {u"cup", u"label_presetcup"},   {u"masters", u"label_presetim"},
        {u"friendly", u"label_presetfriendly"}, {u"1on1", u"label_preset1on1"}, {u"free1", u"label_presetfree"}};
    // Only the free preset has a number in its name.
    const Value number = Value::record({{u"0"_s, 1}});
    const Coded<Literal>* found = findCode(Keys, sLabel);
    return found ? GLocale::getLang(found->value, number) : u"-"_s;
}

QString UtilsLoca::getFormationEffort(int nEffort)
{
    static constexpr Literal Keys[] = {u"label_effortmin", u"label_effortlow", u"label_effortnormal",
                                       u"label_efforthigh", u"label_effortmax"};
    // A step is 25 wide, so the last word stands for 100 alone.
    const int band = nEffort / Rules::ENGAGEMENT_STEPS;
    return band >= 0 && band < int(std::size(Keys)) ? GLocale::getLang(Keys[band]) : u""_s;
}

QString UtilsLoca::getErrorMessageLocaString(const QString& sKey)
{
    static constexpr Coded<Literal> Keys[] = {
        {u"CLUB_2", u"text_nameexists"}, {u"CLUB_3", u"text_spaces"}, {u"CLUB_6", u"text_illegalterms"}};
    const Coded<Literal>* found = findCode(Keys, sKey);
    return found ? found->value.text() : QString();
}

QString UtilsLoca::getUpvaluationTypeString(const QString& sProperty)
{
    static constexpr Coded<Literal> Words[] = {{u"experience", u"xp"},  {u"off", u"scoring"},  {u"wng", u"wingplay"},
                                               {u"mid", u"playmaking"}, {u"def", u"tackling"}, {u"kep", u"keeping"}};
    return lookup(Words, sProperty, u"");
}

QString UtilsLoca::getFullCountryName(const QString& sCcode, bool bTranslate)
{
    const QString key = u"label_CC_"_s + sCcode;
    return bTranslate ? GLocale::getLang(key) : key;
}

QString UtilsLoca::splitLcode(const QString& sLcode, bool bToLower)
{
    const qsizetype place = sLcode.indexOf(u'_');
    const QString country = bToLower ? sLcode.mid(place + 1).toLower() : sLcode.mid(place + 1);
    // English has the British flag. A text without "_" is a country's code already.
    if (place < 0 || country.compare(u"US", Qt::CaseInsensitive) != 0)
        return country;
    return country == u"US" ? u"GB"_s : u"gb"_s;
}

namespace {

struct League {
    QString country;
    qsizetype number = 0;
};

// Returns the country that has the league with this code, and the league's number there.
League findLeague(const QString& ccode)
{
    const Value countries = DataStorage::dataConfigGame()->ccode_structure;
    for (const auto& [country, leagues] : countries.members()) {
        const QList<Value> codes = leagues.values();
        for (qsizetype i = 0; i < codes.size(); ++i)
            if (codes[i].toText() == ccode)
                return {country, i + 1};
    }
    return {};
}

} // namespace

QString UtilsLoca::getTopLevelCcode(const QString& sCcode) { return findLeague(sCcode).country; }

QString UtilsLoca::getLeagueString(const QString& sCcode)
{
    const League league = findLeague(sCcode);
    if (league.country.isNull())
        return {};
    return u"%1 - %2"_s.arg(GLocale::getLang(u"label_ccshort_"_s + league.country.toUpper()),
                            GLocale::getLang(u"label_league_instance_%1"_s.arg(league.number)));
}
