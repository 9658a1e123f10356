#pragma once

#include <QString>

// Returns the texts in the badges of the shop: small signs around a large number.
struct OfferTexts {
    static QString sign(const QString& sSign);
    // Returns what an offer brings: "+25%" more, or "-25%" off the price.
    static QString percent(double nPercent, bool bIsCheaper);
    // Returns an amount with a small plus before it, such as "+1".
    static QString more(qint64 nAmount) { return sign(u"+"_s) + QString::number(nAmount); }
    // Returns a word that has a line of the smallest badges to itself.
    static QString word(const QString& sWord);
    static QString packs(qint64 nAmount);
    static QString cards(qint64 nAmount);
};
