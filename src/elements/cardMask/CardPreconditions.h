#pragma once

#include <QString>

class Data_card;

struct CardPreconditions {
    // Returns what speaks against playing or redeeming the card now, as a text for the player; a null string if nothing
    // does.
    static QString whyNotPlayable(const Data_card& card);
};
