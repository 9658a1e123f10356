#pragma once

#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

class Data_card;

// Opens the card masks, the windows in which cards are played: CardMasks::current().triggerMask(…). GUICardMaskManager
// does the work. Elements that stand below it, such as a footballer's profile, only know this interface.
class CardMasks : public Role<CardMasks> {
public:
    // Opens the mask for cards of this context, a KQ_Enum_CardMaskContext. The target is what a card is played on:
    // mostly an id, else what prepareCardMask() of the mask says. Without a target the mask chooses one. The clicked
    // card, if there is one, is laid into the mask.
    virtual void triggerMask(const QString& /*sContext*/, const Value& /*oTarget*/ = {},
                             const Ref<Data_card>& /*clickedCard*/ = nullptr)
    {}
};
