#pragma once

#include <QPointF>
#include <QString>

class Data_card;
class Data_card_shop;
class Data_v_card_stack;

// What the club has of a card, and what it may do with it.
class UtilsCard {
public:
    // Returns nullptr if the club has never held the card.
    static Data_v_card_stack* getStack(const Data_card& card);
    // Returns the number of copies that are neither played nor offered.
    static int getPlayableAmount(const Data_card& card);
    static int getPlayableAmount(qint64 nCardId);
    // Whether the club may play the card at all, however many are left.
    static bool isCardPlayable(const Data_card& card);

    // Returns the stack of a card by its name, which cards of several levels share: one that the club may play, else
    // any that it holds.
    static Data_v_card_stack* getStackByName(const QString& sName);
    static bool isCardPlayableByName(const QString& sName);

    static Data_card* getCard(qint64 nCardId);

    // Returns where a card lies in a grid that has three in each row.
    static QPointF getCardPosition(int nIndex, double nWidth, double nHeight, double nGapX = 0, double nGapY = 0);

    // Whether the card brings a footballer on loan, or a top footballer on loan. The numbers are the ids that the
    // server gives such cards.
    static bool isLoanPlayerCard(qint64 nCardId) { return nCardId >= 150 && nCardId <= 154; }
    static bool isTopLoanPlayerCard(qint64 nCardId) { return nCardId >= 155 && nCardId <= 159; }

    // Returns the shop's offer of the card; nullptr while it is not for sale.
    static Data_card_shop* getCardShop(qint64 nCardId);
    static bool cardShopAvailable(qint64 nCardId) { return getCardShop(nCardId); }
};
