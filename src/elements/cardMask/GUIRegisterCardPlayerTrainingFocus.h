#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUITextHtml;

// The tab for the card that ends the days in which a footballer trains worse after a change of the training's focus.
class GUIRegisterCardPlayerTrainingFocus : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void onCardChanged() override;

private:
    void updatePenaltyText();

    Ref<GUITextHtml> _txtPenalty;
};
