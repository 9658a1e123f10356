#pragma once

#include "look/panels/GUI_KQ_Content.h"

// Says whether the player has a second builder, which belongs to a paid membership. Who has none finds a button to the
// shop. The box follows the membership while it is on view.
class GUISecondBuilderBox : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

protected:
    void build() override;

private:
    void showMembership();
    void buildMemberIcon(double nSize);
    void buildShopButton();
    void leadToShop();

    // The text with its icon or button.
    Ref<GUIElement> _parts;
    // Whether the parts are those for members.
    bool _bIsMember = false;
};
