#pragma once

#include "core/message/ScreenBus.h"
#include "core/remoteservice/PendingWrite.h"
#include "look/panels/GUIInfoContainer.h"

class Data_v_player_master;
class GUITextInputBase;
class GUI_KQ_Button;
class GUI_KQ_Content;

// The manager's note on a footballer, which the gateway keeps. He reads it, writes it anew or deletes it. Derived boxes
// say whose note it is.
class GUIPlayerNotesBase : public GUIInfoContainer {
public:
    // The message on the screen's bus as soon as a note is sent: {playerId, note}. It comes again with the old note
    // when the gateway refuses.
    static constexpr Literal COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED = u"COMPONENT_MESSAGE_PLAYER_NOTE_CHANGED";

    using GUIInfoContainer::GUIInfoContainer;

protected:
    void build() override;
    void onDestroy() override;

    // Shows the note about a footballer, named with the table in which the gateway keeps him. What is being written
    // stays, also for when the manager comes back to this footballer.
    void showNote(const QString& sDataID, qint64 nPlayerID, const QString& sNote);

private:
    void buildNote(double y, double nHeight);
    void updateEditState();
    void keepDraft();
    void onEdit();
    void onDelete();
    void send(const QString& sNote);
    void onSaved();
    void onRefused();
    void tell(const QString& sNote) const;

    const ScreenBus _bus;
    PendingWrite _call;
    QString _sDataID;
    qint64 _nPlayerID = 0;
    // The note as the gateway has it, and as it is being sent.
    QString _sNote;
    QString _sSentNote;
    bool _bEditMode = false;
    // The frames for reading and for writing.
    Ref<GUI_KQ_Content> _brightFrame;
    Ref<GUI_KQ_Content> _darkFrame;
    Ref<GUITextInputBase> _input;
    Ref<GUI_KQ_Button> _btnEdit;
    Ref<GUI_KQ_Button> _btnDelete;
};

// The note on a footballer of the squad or of the youth team.
class GUIPlayerNotes : public GUIPlayerNotesBase {
public:
    using GUIPlayerNotesBase::GUIPlayerNotesBase;

    void setData(const Data_v_player_master& player);
};
