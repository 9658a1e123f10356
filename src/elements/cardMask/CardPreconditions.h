#pragma once

#include <QString>

class Data_card;

struct CardPreconditions {
    // What speaks against playing or redeeming a card now, as the player reads it; null for nothing.
    static QString whyNotPlayable(const Data_card& card);
};
