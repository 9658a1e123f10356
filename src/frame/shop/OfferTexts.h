#pragma once

#include <QString>

// Returns the texts in the badges of the shop: small signs around a large number.
struct OfferTexts {
    // Where the badge is: on a tile of the shelf, or on the large picture, where all is larger.
    enum class Badge { Small, Large };

    // Makes a sign small, such as the "+" before a number.
    static QString sign(const QString& sSign, Badge badge);
    // Returns what an offer brings: "+25%" more, or "-25%" off the price.
    static QString percent(double nPercent, bool bIsCheaper, Badge badge);
    // Returns an amount with a small plus before it, such as "+1".
    static QString more(qint64 nAmount, Badge badge) { return sign(u"+"_s, badge) + QString::number(nAmount); }
    // Makes a word so small that it fits into a line of the smallest badges.
    static QString word(const QString& sWord);
    // Return the word for so many packs or cards, without their number.
    static QString packs(qint64 nAmount);
    static QString cards(qint64 nAmount);
};
