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

    static QString getMatchTypeLocaString(const QString& sMatchType, bool bIsLicenced = false,
                                          bool bShortVersion = false);
    static QString getFormationPresetTypeLocaString(const QString& sLabel);
    static QString getFormationEffort(int nEffort);
    // Returns the language key that tells what is wrong with a club's name; a null string for other codes.
    static QString getErrorMessageLocaString(const QString& sKey);
    // Returns the word of a footballer's property in texts about upgrades.
    static QString getUpvaluationTypeString(const QString& sProperty);

    // Returns the language key of a country, or its text.
    static QString getFullCountryName(const QString& sCcode, bool bTranslate = false);
    // Returns the country of a language code, which picks the flag: "GB" for "en_US".
    static QString splitLcode(const QString& sLcode, bool bToLower = false);
    // Returns the country of a league's code, since countries can have several leagues; a null string for a code that
    // no country has.
    static QString getTopLevelCcode(const QString& sCcode);
    static QString getLeagueString(const QString& sCcode);
    static QStringList getSeasonLocaStrings() { return UtilsSeason::getSeasonDatesAsString(); }
};
