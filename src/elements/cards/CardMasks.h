#pragma once

#include "runtime/base/Role.h"
#include "runtime/value/Value.h"

class Data_card;

// Opens the windows in which cards are played. It is an interface, since parts that these windows contain can open them
// too, such as a footballer's profile.
class CardMasks : public Role<CardMasks> {
public:
    // Opens a mask by the context of its cards, a KQ_Enum_CardMaskContext, on a target whose form depends on that.
    // Without a target the mask finds one.
    virtual void triggerMask(const QString& /*sContext*/, const Value& /*oTarget*/ = {},
                             const Ref<Data_card>& /*clickedCard*/ = nullptr)
    {}
};
