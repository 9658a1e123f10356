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

// Here the player renames his club, which costs money, and picks the nickname that stands beside his own name. Each has
// a button that saves it at once.
class GUIClubName : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets the club. The element keeps a copy of it.
    void setData(const Ref<Data_club>& dataClub);
    const Ref<Data_club>& dataClub() const { return _dataClub; }

protected:
    void build() override;
    void onDestroy() override;

private:
    // The steps to a new name: the player types it, the gateway judges it, the player is asked whether he is sure, and
    // the club gets it.
    enum class Step : quint8 { Editing, Checking, Confirming, Renaming };

    Ref<GUIInfoContainer> buildPanel(const QString& sTitle, double x, double y, bool bBallOnRight);
    void buildName();
    void buildNickname();

    // Shows and enables the buttons of that step.
    void enterStep(Step step);
    void showCurrentName(const QString& sName);
    // Returns the new name that the player has typed; an empty text if it is the club's own, or on its way to the
    // gateway.
    QString sNewName() const;
    // Keeps the name that the player has typed until he comes back.
    void keepDraft();
    void showCost();
    void onClub(const GameNotificationEventClub& event);

    // Lets the gateway judge the name while the player types. onNameFree() or onNameTaken() gets the answer.
    void onNameChanged();
    void onNameFree(const Ref<DataVect>& records);
    void onNameTaken(const Ref<DataVect>& records);
    // Shows why the name can't be taken. If it could not be judged, a popup tells that, since the name may be right.
    void showReason(const DataVect& records, const QString& sReason);

    // Whether the name may be sent to the gateway. If not, the player reads why.
    bool preCheckNameIsValid() const;
    // Lets the gateway judge the name once more when the player taps the button. onNameChecked() or onNameRefused()
    // gets the answer.
    void onChangeName();
    void onNameChecked();
    void onNameRefused(const Ref<DataVect>& records);

    // The answers to the question whether the player is sure.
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
    // Judges the name while the player types.
    PendingRead _rpcLiveCheck;
    // Judges the name once more before the player is asked to confirm it.
    PendingRead _rpcCheck;
    PendingWrite _rpcRename;

    Ref<GUIInfoContainer> _contNickname;
    Ref<GUISpinner> _spinner;
    Ref<GUIButton> _btnChangeNickname;
    Ref<GUIText> _txtLocked;
    QList<Ref<Data_nickname>> _nicknames;
    // The place of the player's nickname in _nicknames, or -1.
    int _nCurrentNickname = -1;
    // The place of the nickname that he had before. It comes back if the gateway refuses the new one.
    int _nFormerNickname = -1;
    PendingRead _rpcNicknames;
    PendingWrite _rpcNickname;
};
