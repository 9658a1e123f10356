#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_Content.h"

class Data_buddylist;
class GUIAvatar;
class GUIText;

class StyleIgnoreListItem : public Object {
public:
    double itemWidth = 0;
    double itemHeight = 48;
    // Whether the row is selected. Each row has a style of its own.
    bool activated = false;
    // The shadow below a selected row.
    DropShadowFilter filterDropShadow = {.distance = 0,
                                         .angle = 90,
                                         .color = UtilsColor::COLOR_STATUS_BAR_BLUE,
                                         .alpha = 1,
                                         .blurX = 8,
                                         .blurY = 8,
                                         .strength = 4};

    double iconPosition = 4;
    double labelPositionX = 52;
    double labelManagerPosY = 7;
    double labelClubPosY = 25;
    QString labelAlignMode = GUI_Enum_Alignment::LEFT;
    Rgb labelColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
};

// A manager whom the player ignores. A tap selects or unselects him, and ElementEvent::CHANGE_EVENT tells of it.
class GUIIgnoreListItem : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void setItemData(const Ref<Data_buddylist>& data);
    void setItemState(bool bIsSelected);

    const Ref<StyleIgnoreListItem>& styleIgnoreListItem() const { return _styleIgnoreListItem; }

protected:
    void init() override;
    void build() override;
    void drawOutline() override;

private:
    Ref<GUIText> makeLabel(double y, bool bBold);
    void onTap();

    Ref<StyleIgnoreListItem> _styleIgnoreListItem = make<StyleIgnoreListItem>();
    Ref<GUIAvatar> _avatar;
    Ref<GUIText> _txtManager;
    Ref<GUIText> _txtClub;
};
