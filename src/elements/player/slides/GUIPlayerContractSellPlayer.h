#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class GUIText;
class GUI_KQ_Button;

// The slide on which the player sells a footballer. It shows what the club gets for him.
class GUIPlayerContractSellPlayer : public GUIPlayerDecisionSlide {
public:
    using GUIPlayerDecisionSlide::GUIPlayerDecisionSlide;

protected:
    void build() override;
    void update() override;

private:
    void onSell();
    // Returns why the footballer can't be sold; empty if he can.
    QString reasonToKeep() const;

    Ref<GUIText> _txtValue;
    // Tells for how long the footballer is worth less than usual; empty if he isn't.
    Ref<GUIText> _txtReduced;
    Ref<GUI_KQ_Button> _btnSell;
};
