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
    QRectF _box;
    Ref<GUIImage> _picture;
    Ref<GUIElement> _visual;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtInfo;
    Ref<Shape> _shLine;
};
