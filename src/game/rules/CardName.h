#pragma once

#include <QString>

class Data_card;

struct CardName {
    // Returns the card's name with its rarity in brackets, in the player's language.
    static QString withRarity(const Data_card& card);
};
