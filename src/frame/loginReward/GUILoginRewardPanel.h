#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_login_marathon_item;
class GUIImage;
class GUIText;

// Says what a day of a login marathon brings.
class GUILoginRewardPanel : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    void setData(const Data_login_marathon_item& item);

protected:
    void init() override;
    void build() override;

private:
    // The place of the card, the pack or the picture.
    QRectF _box;
    Ref<GUIImage> _picture;
    // The card or the pack that the day brings; nullptr for a reward that _picture shows.
    Ref<GUIElement> _cardOrPack;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtInfo;
    // The line below the name.
    Ref<Shape> _shLine;
};
