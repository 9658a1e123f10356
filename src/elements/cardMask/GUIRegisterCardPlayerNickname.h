#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIInputField;
class GUITextHtml;

// The tab for the card that gives a footballer a nickname, which is seen in his name while it is typed.
class GUIRegisterCardPlayerNickname : public GUIRegisterCardPlayer {
public:
    using GUIRegisterCardPlayer::GUIRegisterCardPlayer;

    void setData(const Value& oData) override;

protected:
    void build() override;
    void addItemPolicy() override;
    Value getDefaultCardIdentifier() const override;
    Value getDataToApplyCard() const override;
    void onCardChanged() override;
    void onCardApplied() override;
    bool bIsReadyToPlay() const override;

private:
    void updateElementStates();
    void updatePreview();
    // Whether an unplayed card lies in the slot, so that the player can type.
    bool bIsTyping() const;

    Ref<GUIInputField> _inputNickname;
    Ref<GUITextHtml> _txtPreview;
};
