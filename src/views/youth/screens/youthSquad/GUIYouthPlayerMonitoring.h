#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_youthplayer;
class GUIInstantRequester;
class GUIText;
class GUI_KQ_Button;
class GUI_KQ_ViewStepper;
class YouthSquad;

// Shows how far the observation of the selected youth player has come. A button starts it, or gives him the place of
// another one. While he is observed, one that asks back ends it: what it has cost is lost then. Once he can be promoted,
// another button takes him into the first team.
class GUIYouthPlayerMonitoring : public GUIInfoContainer {
public:
    GUIYouthPlayerMonitoring(Sprite* spParent, const Ref<YouthSquad>& squad) : GUIInfoContainer(spParent), _squad(squad)
    {}

protected:
    void build() override;

private:
    // Stop has a button of its own. Replace observes the selected footballer in the place of another one. Build leads to
    // the building without which the club can observe nobody.
    enum class Action { Observe, Stop, Replace, Build };

    // Returns what the player can do for the selected youth player.
    Action action() const;
    void refresh();
    void fillStepper();
    void drawDays(const Data_youthplayer& player);
    void offerPromotion();
    void onButton();
    void onStop();
    void onPromote();

    const Ref<YouthSquad> _squad;
    // The id of the footballer for whom the buttons are now, and what they do.
    std::pair<qint64, Action> _shown = {0, Action::Observe};
    Ref<GUIText> _txtInfo;
    // The stepper that chooses whom the footballer could replace.
    Ref<GUI_KQ_ViewStepper> _stepper;
    Ref<GUI_KQ_Button> _button;
    Ref<GUIInstantRequester> _stop;
    Ref<GUIText> _txtCosts;
    // Tells of whom the player would not learn everything, before he pays.
    Ref<GUIText> _txtLeaves;
    Ref<GUIElement> _days;
    double _yDays = 0;
    Ref<GUIInstantRequester> _promotion;
};
