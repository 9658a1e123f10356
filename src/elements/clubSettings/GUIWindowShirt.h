#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_jersey_type;
class GUIShirtDesigner;
class GUI_KQ_TabSheet;

// Here the manager designs the shirts that his club wears at home and away:
//
//     make<GUIWindowShirt>();
//
// What he has changed is written when he confirms, and the window closes when all of it has arrived.
class GUIWindowShirt : public GUI_KQ_Window {
public:
    static constexpr int SHIRT_DESIGN_HOME = 0;
    static constexpr int SHIRT_DESIGN_AWAY = 1;

    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    // What the window shows of one of the two shirts.
    struct Side {
        // The designer of the shirt; nullptr until its tab is first shown.
        Ref<GUIShirtDesigner> designer;
        PendingWrite write;
    };

    void onTab();
    void checkOkBtnState();
    void confirm();
    // Whether the shirt was changed.
    bool differs(int nSide) const;
    // Returns the design to save; nullptr while the designs are unknown.
    Ref<Data_jersey_type> designOf(int nSide) const;
    void askForDesign(int nSide);
    void onDesigns();
    void onNoDesigns();
    void write(int nSide);
    void onWritten();
    void onRefused();

    Ref<GUI_KQ_TabSheet> _tabs;
    Side _sides[2];
    // Whether the player has confirmed before the designs were there, which are awaited to go on.
    bool _bIsAwaitingDesigns = false;
    // Whether one of the shirts that are being saved was refused.
    bool _bIsRefused = false;
};
