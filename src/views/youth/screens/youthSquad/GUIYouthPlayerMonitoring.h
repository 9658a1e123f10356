#pragma once

#include "look/panels/GUIInfoContainer.h"

class Data_youthplayer;
class GUIInstantRequester;
class GUIText;
class GUITooltip;
class GUI_KQ_Button;
class GUI_KQ_ViewStepper;
class YouthSquad;

// Shows how far the observation of the selected youth player has come. A button starts it, ends it, or gives him the
// place of another one. Once he can be promoted, a second button takes him into the first team.
class GUIYouthPlayerMonitoring : public GUIInfoContainer {
public:
    GUIYouthPlayerMonitoring(Sprite* spParent, const Ref<YouthSquad>& squad) : GUIInfoContainer(spParent), _squad(squad)
    {}

protected:
    void build() override;

private:
    // Replace observes the selected footballer in the place of another one. Build leads to the building without which
    // the club can observe nobody.
    enum class Action { Observe, Stop, Replace, Build };

    // Returns what the button does for the selected youth player.
    Action action() const;
    void refresh();
    void fillStepper();
    void drawDays(const Data_youthplayer& player);
    void offerPromotion();
    void onButton();
    void onPromote();
    void warnOfAge(const Data_youthplayer& player);
    void endWarning();

    const Ref<YouthSquad> _squad;
    // The id of the footballer for whom the button is now, and what it does.
    std::pair<qint64, Action> _shown = {0, Action::Observe};
    Ref<GUIText> _txtInfo;
    // The stepper that chooses whom the footballer could replace.
    Ref<GUI_KQ_ViewStepper> _stepper;
    Ref<GUI_KQ_Button> _button;
    Ref<GUIText> _txtCosts;
    Ref<GUIElement> _days;
    double _yDays = 0;
    Ref<GUIInstantRequester> _promotion;
    Ref<GUITooltip> _warning;
};
