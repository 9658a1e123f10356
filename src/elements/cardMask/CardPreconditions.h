#pragma once

#include <QString>

class Data_card;

struct CardPreconditions {
    // Returns the reason why the card can't be played or redeemed now, as a text for the player; an empty text if it
    // can.
    static QString whyNotPlayable(const Data_card& card);
};
