#pragma once

#include "runtime/base/Object.h"

#include <QRectF>
#include <QString>

class Data_login_marathon_item;
class GUIElement;
class Sprite;

// The reward for a day of a login marathon: money, stars, premium days, a card or a pack of cards.
struct LoginReward {
    // Makes the card or the pack in the middle of the box, a little tilted; returns nullptr for another reward, which
    // has a picture(). A pack is nPackShare times as wide as the box, and a card is drawn nCardScale times as large.
    static Ref<GUIElement> makeCardOrPack(const Data_login_marathon_item& item, Sprite* spParent, const QRectF& box,
                                          double nPackShare, double nCardScale = 1);
    // Returns the path of the reward's picture; a null text for a card or a pack.
    static QString picture(const Data_login_marathon_item& item);
    // Returns the path of the picture for where the reward is described.
    static QString largePicture(const Data_login_marathon_item& item);

    // Returns the name; for stars only their number.
    static QString shortName(const Data_login_marathon_item& item);
    // Returns the name with the number of stars or cards.
    static QString name(const Data_login_marathon_item& item);
    static QString description(const Data_login_marathon_item& item);
};
