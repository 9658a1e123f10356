#pragma once

#include "core/ui/text/MakeText.h"

#include <QRectF>

class Data_reward;

// The look of a reward that the gateway promises: its name, how much of it there is, and its picture.
struct RewardView {
    // Returns the label above the value.
    static QString label(const Data_reward& reward);
    // Returns the value: an amount, or the name of a card or a pack.
    static QString value(const Data_reward& reward);
    // Returns the value for a place without a label above: it then says itself that it counts career points.
    static QString valueAlone(const Data_reward& reward);

    // Makes a text with the value in the middle of a box, followed by a star where it counts stars.
    static Ref<GUIElement> makeValue(const Data_reward& reward, Sprite* spParent, const QRectF& box,
                                     const LabelLook& look, bool bStandsAlone = false);
    // Makes the reward's picture, card or pack in the middle of a box; returns nullptr if it has no picture.
    static Ref<GUIElement> makePicture(const Data_reward& reward, Sprite* spParent, const QRectF& box);
    // Makes the picture on a ground of its own, nInset from the edge.
    static void makeTile(const Data_reward& reward, Sprite* spParent, const QRectF& box, double nInset);
};
