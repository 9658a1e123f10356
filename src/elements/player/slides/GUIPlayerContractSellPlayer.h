#pragma once

#include "elements/player/slides/GUIPlayerDecisionSlide.h"

class GUIText;
class GUI_KQ_Button;

// What the club gets for a footballer, and the way to part with him.
class GUIPlayerContractSellPlayer : public GUIPlayerDecisionSlide {
public:
    using GUIPlayerDecisionSlide::GUIPlayerDecisionSlide;

protected:
    void build() override;
    void update() override;

private:
    void onSell();
    QString whyNot() const;

    Ref<GUIText> _txtValue;
    // The note that is shown while the footballer is worth less than he was.
    Ref<GUIText> _txtReduced;
    Ref<GUI_KQ_Button> _btnSell;
};
