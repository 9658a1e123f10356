#pragma once

#include "core/message/ScreenBus.h"
#include "core/ui/elements/GUIElement.h"
#include "game/rules/KnockOutTree.h"

class ElementMouseEvent;
class GUIButtonRoundArrow;
class GUICupsBasicDataModel;
class GUICupsScheduleKOHeader;
class GUICupsScheduleKORoundFinalMatchTree;
class GUICupsScheduleKORoundMatchTree;
class GUI_KQ_Button;

// A page of a knock-out tree, with arrows to the others and a way back to that of the own club. A tap only asks for another page; it
// comes with the next data.
class GUICupsScheduleKOPanel : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<GUICupsBasicDataModel>& model);

protected:
    void build() override;

    // The tree of the cup that is shown.
    virtual KnockOutTree tree() const = 0;
    virtual bool bClubIsInTree() const = 0;
    // The parameter bag that loads a page of it, or that on which the own club plays.
    virtual Value loadOf(const KnockOutPage& page, bool bOwn) const = 0;
    virtual void fillFinal(GUICupsScheduleKORoundFinalMatchTree& final) = 0;

    // What setData() was given last.
    template <class Model>
    const Model& model() const
    {
        return dynamic_cast<const Model&>(*_model);
    }
    // Above the tree, or below it.
    void addArrow(KnockOutTree::Way way, double x);

private:
    void drawBackground(bool bIsFinal = false);
    void buildRoundArrow(KnockOutTree::Way way, double x);
    void buildCenterButton();
    Ref<GUIButtonRoundArrow> makeArrow(KnockOutTree::Way way);

    void updateHeader();
    void checkBtnState();
    void load(const KnockOutPage& page, bool bOwn) const;
    void onArrow(const ElementMouseEvent& event);
    void onCenter();

    const ScreenBus _bus;
    Ref<GUICupsBasicDataModel> _model;
    Ref<GUICupsScheduleKOHeader> _header;
    // By KnockOutTree::Way.
    std::array<Ref<GUIButtonRoundArrow>, 6> _arrows;
    Ref<GUI_KQ_Button> _btnCenter;
    Ref<GUICupsScheduleKORoundMatchTree> _matchTree;
    Ref<GUICupsScheduleKORoundFinalMatchTree> _matchTreeFinal;
};
