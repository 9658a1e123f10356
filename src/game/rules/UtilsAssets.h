#pragma once

#include <QString>

#include <utility>

// The pictures that stand for values of the game. All come with the game, except for the sponsors' logos: those are
// addresses on the media host.
class UtilsAssets {
public:
    static QString getCurrencyIcon();
    static QString getMatchTypeIcon(const QString& sMatchType);
    static QString getLiveTickerIconPath(const QString& sEventType);
    // Returns the icon of the card's rarity; a null string for a rarity without one.
    static QString getRarityCardPath(qint64 nCardID);
    static QString getTalentPath(const QString& sTalent);
    // Returns the folder of a trophy's picture, with its slash, and the file. A path without a folder gives "/".
    static std::pair<QString, QString> splitTrophyPath(const QString& sTrophyPath);

    // Returns a null string without a logo.
    static QString getSponsorLogoUrl(const QString& sLogo);
    // Returns the logo of the own club's sponsor ("home") or of the visited one's ("away").
    static QString getSponsorLogoUrlByClubType(const QString& sClub);
};
