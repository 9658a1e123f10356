#pragma once

#include "runtime/base/Object.h"

#include <QRectF>
#include <QString>

class Data_login_marathon_item;
class GUIElement;
class Sprite;

// The reward for a day of a login marathon: money, stars, premium days, a card or a pack of cards.
struct LoginReward {
    // Makes a card or a pack, a little tilted, in the middle of the box; returns nullptr for what is shown by its
    // picture. nPackWidth is the share of the box that a pack takes, nCardScale the size of a card.
    static Ref<GUIElement> makeVisual(const Data_login_marathon_item& item, Sprite* spParent, const QRectF& box,
                                      double nPackWidth, double nCardScale = 1);
    static QString picture(const Data_login_marathon_item& item);

    static QString shortName(const Data_login_marathon_item& item);
    static QString name(const Data_login_marathon_item& item);
    static QString description(const Data_login_marathon_item& item);
};
