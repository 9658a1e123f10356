#pragma once

#include "look/controls/GUISpendMoneyButton.h"
#include "views/club/screens/merchandising/GUIMdseContextPanel.h"

class GUI_KQ_TextStepper;

// The panel in which the player has the chosen product made. He chooses for how long, and sees how many that gives and
// what it costs.
class GUIMdseFactoryContextPanel : public GUIMdseContextPanel {
public:
    using GUIMdseContextPanel::GUIMdseContextPanel;

protected:
    void buildChoice(KQSprite* parent, double y) override;
    void showChoice(const MdseProduct& product) override;

private:
    // Lets the player choose between the times that the gateway allows.
    void offerDurations();
    // Returns the chosen time in seconds.
    qint64 nDuration() const;
    // Return how many the factory makes in the chosen time, and what they cost.
    qint64 amountOf(const MdseProduct& product) const;
    qint64 costOf(const MdseProduct& product) const;
    void onProduce();

    Ref<GUI_KQ_TextStepper> _stpDuration;
    Ref<GUIText> _txtResult;
    Ref<GUISpendMoneyButton<>> _btnProduce;
    // The times that _stpDuration offers, in seconds.
    QList<qint64> _durations;
};
