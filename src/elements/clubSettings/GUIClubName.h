#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"

class Data_club;
class Data_nickname;
class GUIButton;
class GUIInfoContainer;
class GUISpinner;
class GUIText;
class GUIUserInputField;
class GameNotificationEventClub;

// Here the manager renames his club, for money, and picks the nickname that is shown beside his name. Both are written
// at once.
class GUIClubName : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the club, of which a copy is kept.
    void setData(const Ref<Data_club>& dataClub);
    const Ref<Data_club>& dataClub() const { return _dataClub; }

protected:
    void build() override;

private:
    // The way of a new name: it is typed, judged by the gateway, confirmed once more by the player, and written.
    enum class Step : quint8 { Editing, Checking, Confirming, Renaming };

    Ref<GUIInfoContainer> buildPanel(const QString& sTitle, double x, double y, bool bBallOnRight);
    void buildName();
    void buildNickname();

    void step(Step step);
    void showCurrentName(const QString& sName);
    void showCost();
    void onClub(const GameNotificationEventClub& event);
    void onNameChanged();
    void onNameFree(const Ref<DataVect>& records);
    void onNameTaken(const Ref<DataVect>& records);
    bool preCheckNameIsValid() const;
    void onChangeName();
    void onNameChecked();
    void onNameRefused(const Ref<DataVect>& records);
    void onSure();
    void onNotSure();
    void onRenamed();
    void onRenameRefused();

    void onNicknames(const Ref<DataVect>& records);
    void onNicknamesRefused();
    void onNickname();
    void updateNicknameButton();
    void onChangeNickname();
    void onNicknameSet();
    void onNicknameRefused();

    Ref<Data_club> _dataClub;
    Ref<GUIInfoContainer> _contName;
    Ref<GUIText> _txtCurrentName;
    Ref<GUIText> _txtCost;
    Ref<GUIUserInputField> _inputName;
    Ref<GUIButton> _btnChangeName;
    Ref<GUIButton> _btnSure;
    Ref<GUIButton> _btnNotSure;
    // Judges the name while the manager types.
    PendingRead _rpcLiveCheck;
    // Judges the name once more before he is asked to confirm it.
    PendingRead _rpcCheck;
    PendingWrite _rpcRename;

    Ref<GUIInfoContainer> _contNickname;
    Ref<GUISpinner> _spinner;
    Ref<GUIButton> _btnChangeNickname;
    Ref<GUIText> _txtLocked;
    QList<Ref<Data_nickname>> _nicknames;
    // The place of the manager's nickname in _nicknames, or -1.
    int _nCurrentNickname = -1;
    // The place of the nickname before it, which comes back if the gateway refuses the new one.
    int _nFormerNickname = -1;
    PendingRead _rpcNicknames;
    PendingWrite _rpcNickname;
};
