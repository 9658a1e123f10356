#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUI_KQ_Window.h"

class Data_jersey_type;
class GUIShirtDesigner;
class GUI_KQ_TabSheet;

// The window in which the player designs the shirts that his club wears at home and away:
//
//     make<GUIWindowShirt>();
//
// A shirt is one of the gateway's designs in two colours. When the player confirms, the changed shirts are saved. The
// window closes when the gateway has taken all of them.
class GUIWindowShirt : public GUI_KQ_Window {
public:
    // The tabs.
    static constexpr int SHIRT_DESIGN_HOME = 0;
    static constexpr int SHIRT_DESIGN_AWAY = 1;

    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    // What belongs to one of the two shirts.
    struct Side {
        // The designer of the shirt; nullptr until its tab is first shown.
        Ref<GUIShirtDesigner> designer;
        PendingWrite write;
    };

    void onTab();
    void checkOkBtnState();
    void confirm();
    // Returns the design with which the shirt is saved; nullptr if the list of designs has not come, or does not have
    // the club's.
    Ref<Data_jersey_type> designOf(int nSide) const;
    void askForDesigns(int nSide);
    void onDesigns();
    void onNoDesigns();
    void write(int nSide);
    void onWritten();
    void onRefused();

    Ref<GUI_KQ_TabSheet> _tabs;
    Side _sides[2];
    // Whether the player has confirmed, and saving waits for the list of designs.
    bool _bIsAwaitingDesigns = false;
    // Whether the gateway has refused one of the shirts that are being saved.
    bool _bIsRefused = false;
};
