#pragma once

#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

class Data_card;

// The windows in which cards are played, for the parts that they show: a footballer's profile opens them, and they let
// the player choose among footballers.
class CardMasks : public Role<CardMasks> {
public:
    // Opens a mask by the context of its cards, a KQ_Enum_CardMaskContext, on a target whose form depends on that.
    // Without a target the mask finds one.
    virtual void triggerMask(const QString& /*sContext*/, const Value& /*oTarget*/ = {},
                             const Ref<Data_card>& /*clickedCard*/ = nullptr)
    {}
};
