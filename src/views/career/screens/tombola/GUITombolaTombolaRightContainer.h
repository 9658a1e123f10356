#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIText;
class GUITombolaPrevDrawElement;
class GUI_KQ_Container;
class TombolaDrawings;

// The last two prize draws, whose winners are covered until the player wants to know them, and how many tickets the
// club has for the next one.
class GUITombolaTombolaRightContainer : public GUIElement {
public:
    GUITombolaTombolaRightContainer(Sprite* spParent, const Ref<TombolaDrawings>& drawings)
        : GUIElement(spParent),
          _drawings(drawings)
    {}

protected:
    void build() override;

private:
    void buildTickets(GUI_KQ_Container* panel);
    void update();
    void handOver();

    const Ref<TombolaDrawings> _drawings;
    Ref<GUI_KQ_Container> _winners;
    std::vector<Ref<GUITombolaPrevDrawElement>> _formerDraws;
    // The draw that gives way to a newer one, while it fades.
    Ref<GUITombolaPrevDrawElement> _leaving;
    Ref<GUIText> _txtTickets;
    Ref<GUIText> _txtExplanation;
};
