#pragma once

#include "elements/cardMask/GUIRegisterCardPlayer.h"

class GUIInputField;
class GUIText;
class GUITextHtml;

// The tab for the card that gives a footballer a nickname. The player types it, and sees it in the footballer's full
// name.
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
    void onCardAppliedOnServer(const Value& oPlay) override;
    bool bIsReadyToPlay() const override;

private:
    void onTyped();
    void updateElementStates();
    void updatePreview();
    // Whether the player can type a nickname: only while an unplayed card lies in the slot.
    bool isNameEditable() const;

    Ref<GUIInputField> _inputNickname;
    Ref<GUITextHtml> _txtPreview;
    // Says how long a nickname can be.
    Ref<GUIText> _txtHint;
    // The nickname that was sent last. If it is refused, the player finds it again when he lays the card in once more.
    QString _sSent;
    // The id of the footballer for whom it was sent; 0 once he has the nickname.
    qint64 _nSentFor = 0;
};
