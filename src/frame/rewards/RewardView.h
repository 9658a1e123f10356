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
    // Returns the value for a place without that label. Career points are then named beside their number.
    static QString valueAlone(const Data_reward& reward);

    // Makes a text with the value in the middle of a box. Stars have a star behind their number. With bStandsAlone the
    // text is that of valueAlone().
    static Ref<GUIElement> makeValue(const Data_reward& reward, Sprite* spParent, const QRectF& box,
                                     const LabelLook& look, bool bStandsAlone = false);
    // Makes the reward's picture in the middle of a box: a card or a pack looks as it does elsewhere. Returns nullptr
    // if the reward has no picture.
    static Ref<GUIElement> makePicture(const Data_reward& reward, Sprite* spParent, const QRectF& box);
    // Fills a box with the background of a reward, and puts the picture on it. nInset is the room around the picture.
    static void makeTile(const Data_reward& reward, Sprite* spParent, const QRectF& box, double nInset);
};
