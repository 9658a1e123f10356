#pragma once

#include <QString>

// Returns the texts in the badges of the shop: small signs around a large number.
struct OfferTexts {
    // Makes a sign small, such as the "+" before a number.
    static QString sign(const QString& sSign);
    // Returns what an offer brings: "+25%" more, or "-25%" off the price.
    static QString percent(double nPercent, bool bIsCheaper);
    // Returns an amount with a small plus before it, such as "+1".
    static QString more(qint64 nAmount) { return sign(u"+"_s) + QString::number(nAmount); }
    // Makes a word so small that it fits into a line of the smallest badges.
    static QString word(const QString& sWord);
    // Return the word for so many packs or cards, without their number.
    static QString packs(qint64 nAmount);
    static QString cards(qint64 nAmount);
};
