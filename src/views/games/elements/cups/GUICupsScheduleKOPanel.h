#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/rules/KnockOutTree.h"

class ElementMouseEvent;
class GUIButtonRoundArrow;
class GUICupsBasicDataModel;
class GUICupsScheduleKOHeader;
class GUICupsScheduleKORoundFinalMatchTree;
class GUICupsScheduleKORoundMatchTree;
class GUI_KQ_Button;

// A page of a knock-out tree, with arrows to the other pages and a button back to that of the own club. They only ask
// the model for another page, which is shown with the next setData().
class GUICupsScheduleKOPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Whether there are two more arrows, to the pages above and below the one on the left. Must be set before
    // setSize().
    bool bHasDiagonals = false;

    void setData(const Ref<GUICupsBasicDataModel>& model);

protected:
    void build() override;

private:
    void drawBackground(bool bIsFinal = false);
    // Builds an arrow beside the header, which leads to another round.
    void buildHeaderArrow(KnockOutTree::Way way, double x);
    // Builds an arrow above the tree, or below it.
    void buildTreeArrow(KnockOutTree::Way way, double x);
    void buildCenterButton();
    Ref<GUIButtonRoundArrow> makeArrow(KnockOutTree::Way way);

    void updateHeader();
    // Enables the buttons that lead to another page, and hides those that make no sense at the final.
    void checkBtnState();
    void onArrow(const ElementMouseEvent& event);
    void onCenter();

    Ref<GUICupsBasicDataModel> _model;
    Ref<GUICupsScheduleKOHeader> _header;
    // The arrows by KnockOutTree::Way.
    std::array<Ref<GUIButtonRoundArrow>, 6> _arrows;
    // Leads to the page of the own club.
    Ref<GUI_KQ_Button> _btnCenter;
    Ref<GUICupsScheduleKORoundMatchTree> _matchTree;
    Ref<GUICupsScheduleKORoundFinalMatchTree> _matchTreeFinal;
};
