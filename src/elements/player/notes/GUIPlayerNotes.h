#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUIInfoContainer.h"

class Data_v_player_master;
class GUITextInputBase;
class GUI_KQ_Button;
class GUI_KQ_Content;

// A box with the player's note on a footballer, which the gateway keeps. He can change and delete it there. Derived
// boxes name the footballer by showNote().
class GUIPlayerNotesBase : public GUIInfoContainer {
public:
    // The message on the screen's bus when a note is sent: {playerId, note}. If the gateway refuses the note, the
    // message comes again with the old one.
    static constexpr Literal COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED = u"COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED";

    using GUIInfoContainer::GUIInfoContainer;

protected:
    void build() override;
    void onDestroy() override;

    // Shows the note on a footballer, also when news bring it anew. sDataID names the table in which the gateway keeps
    // him. What the player is writing stays. When another footballer is shown, it waits as a draft.
    void showNote(const QString& sDataID, qint64 nPlayerID, const QString& sNote);

private:
    void buildNote(double y, double nHeight);
    // Shows the note on another footballer, or the draft that the player has left there.
    void changeTo(const QString& sDataID, qint64 nPlayerID, const QString& sNote);
    // Takes the note that the news bring of the same footballer.
    void takeNews(const QString& sNote);
    // Shows whether the player reads or writes, and whether he can do so now.
    void updateEditState();
    // Keeps what the player has typed and not saved. Without such a text an older draft is removed.
    void keepDraft();
    void onEditOrSave();
    void onDeleteOrCancel();
    void send(const QString& sNote);
    void onSaved();
    void onRefused();
    // Sends COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED.
    void tell(const QString& sNote) const;

    const ScreenBus _bus;
    PendingWrite _call;
    QString _sDataID;
    qint64 _nPlayerID = 0;
    // The draft's name. When the screen ends, the player may be in his other club already.
    QString _sDraft;
    // The note as the gateway has it, and the one that is being sent.
    QString _sNote;
    std::optional<QString> _sentNote;
    bool _bEditMode = false;
    // The frames for reading and for writing.
    Ref<GUI_KQ_Content> _brightFrame;
    Ref<GUI_KQ_Content> _darkFrame;
    Ref<GUITextInputBase> _input;
    // The button that begins to edit the note, or saves it.
    Ref<GUI_KQ_Button> _btnEdit;
    // The button that deletes the note, or cancels the editing.
    Ref<GUI_KQ_Button> _btnDelete;
};

// The note on a footballer of the squad or of the youth team.
class GUIPlayerNotes : public GUIPlayerNotesBase {
public:
    using GUIPlayerNotesBase::GUIPlayerNotesBase;

    void setData(const Data_v_player_master& player);
};
