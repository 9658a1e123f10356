#pragma once

#include <QString>

// Returns the texts in the badges of the shop: small signs around a large number.
struct OfferTexts {
    static QString sign(const QString& sSign);
    // The change of a price in words: "+25%" or "-25%".
    static QString percent(double nPercent, bool bIsCheaper);
    // "+1", and what it counts, for one or for several.
    static QString more(qint64 nAmount) { return sign(u"+"_s) + QString::number(nAmount); }
    // A word that has a line of the smallest badges to itself.
    static QString word(const QString& sWord);
    static QString packs(qint64 nAmount);
    static QString cards(qint64 nAmount);
};
