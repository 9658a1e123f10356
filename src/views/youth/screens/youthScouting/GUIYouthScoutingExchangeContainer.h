#pragma once

#include "look/panels/GUI_KQ_Container.h"

class Data_youthplayer;
class GUIDragManagerClick;
class GUIDragTargetSlotJersey;
class GUIInfoContainer;
class GUIPlayerInfoBase;
class GUI_KQ_Button;

// The panel in which the player exchanges a youth footballer. It shows who is taken into the squad, and has a place for
// the jersey of the one who leaves it instead. ElementEvent::CLOSE_EVENT tells that it is over, one way or the other.
class GUIYouthScoutingExchangeContainer : public GUI_KQ_Container {
public:
    GUIYouthScoutingExchangeContainer(Sprite* spParent, const Ref<GUIDragManagerClick>& dragManager);

    void setData(const Ref<Data_youthplayer>& player);
    // Empties the place. The jersey goes back to where it came from.
    void clear();

protected:
    void build() override;

private:
    struct Box {
        Ref<GUIInfoContainer> panel;
        Ref<GUIPlayerInfoBase> info;
    };
    Box buildBox(double y, double h, Rgb nColor);
    // Returns the footballer whose jersey lies in the place; nullptr for none.
    Ref<Data_youthplayer> released() const;
    void letCancel(bool bCancels);
    void onJersey();
    void onNews();
    void onCancel();
    void onAccept();
    void close();

    const Ref<GUIDragManagerClick> _dragManager;
    // The footballer who is taken into the squad.
    Ref<Data_youthplayer> _player;
    Box _incoming;
    Box _outgoing;
    Ref<GUIDragTargetSlotJersey> _slot;
    // The button that takes back the player's choice of who leaves, and the next time ends the exchange.
    Ref<GUI_KQ_Button> _btnCancel;
    bool _bCancels = false;
    Ref<GUI_KQ_Button> _btnAccept;
};
