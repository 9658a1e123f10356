#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUITextHtml;

// The tab for the card that lifts a penalty: after a change of his training focus a footballer trains worse for some
// days.
class GUIRegisterCardPlayerTrainingFocus : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    void onCardChanged() override;
    void onCardAppliedOnServer(const Value& oPlay) override;

private:
    void updatePenaltyText();

    Ref<GUITextHtml> _txtPenalty;
};
