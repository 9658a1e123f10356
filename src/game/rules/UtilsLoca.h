#pragma once

#include "game/rules/UtilsSeason.h"

#include <QList>
#include <QString>

// The captions of what the server sends as short codes, so that every screen calls the same thing by the same name.
class UtilsLoca {
public:
    // Returns the day's name. Days are "monday" to "sunday".
    static QString getDay(const QString& sDay);
    static QString getDayShort(const QString& sDay);
    static QList<QString> getDays();

    // Returns the name of a kind of match. bIsLicenced stands for a one-on-one against a licensed top team.
    static QString getMatchTypeLocaString(const QString& sMatchType, bool bIsLicenced = false,
                                          bool bShortVersion = false);
    // Returns the name of a saved line-up by its label, such as "cup".
    static QString getFormationPresetTypeLocaString(const QString& sLabel);
    // Returns the word for a team's effort, which goes from 0 to 100.
    static QString getFormationEffort(int nEffort);
    // Returns the language key that tells what is wrong with a club's name; a null string for other codes.
    static QString getErrorMessageLocaString(const QString& sKey);
    // Returns the word that language keys use for a footballer's property: "scoring" for "off".
    static QString getUpvaluationTypeString(const QString& sProperty);

    static constexpr bool Translated = true;
    // Returns the language key of a country's name, or with Translated the name itself.
    static QString getFullCountryName(const QString& sCcode, bool bTranslate = false);
    // Returns the country whose flag stands for a language: "DE" for "de_DE", but "GB" for "en_US".
    static QString splitLcode(const QString& sLcode, bool bToLower = false);
    // A country can have several leagues, each with a code of its own, such as "D3". Returns the country of such a
    // code; a null string if no country has it.
    static QString getTopLevelCcode(const QString& sCcode);
    // Returns the caption of the league with such a code: its country and its number there.
    static QString getLeagueString(const QString& sCcode);
    // Returns the names of all seasons until now.
    static QStringList getSeasonLocaStrings() { return UtilsSeason::getSeasonDatesAsString(); }
};
