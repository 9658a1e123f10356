#pragma once

#include "core/remoteservice/PendingWrite.h"
#include "core/ui/elements/GUIElement.h"
#include "game/gateway/LeagueId.h"
#include "game/news/NewAnswer.h"
#include "look/controls/PanelRead.h"

class DataVect;
class Data_v_press_release;
class DecisionEvent;
class ElementEvent;
class GUIBlittedScrollPane;
class GUICollapsableNewsContainer;
class GUIText;
class GUI_KQ_Button;
class GUI_KQ_Content;

// A league's blog, in which its clubs publish press releases. The player can write in the blog of his club's own
// league, and edit or delete what he has written.
class GUILeagueNews : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Reads the league's blog and shows it. A second call for the same league brings it up to date.
    void getData(const LeagueId& league);

protected:
    void build() override;
    void onDestroy() override;

private:
    // Adds a box with a release to the list, at the top or at the end.
    Ref<GUICollapsableNewsContainer> addBox(const Ref<Data_v_press_release>& release, bool bAtTop);
    void removeBox(GUICollapsableNewsContainer* box);
    void layOut();
    void updateButtons();

    void onNews(const Ref<DataVect>& rows);
    // Whether the new release that the player is writing is among the rows.
    bool isPublished(const DataVect& rows) const;
    // Shows these releases in place of the old ones. Boxes stay if their release has not changed, or if the player is
    // writing or deleting it.
    void showReleases(const QList<Ref<Data_v_press_release>>& releases);
    // Opens the release that the player has left unsaved, unless it is among the rows: then it was published after all.
    void resumeDraft(const DataVect& rows);
    // Saves the text that is being written, so that the player finds it when he comes back.
    void keepDraft();
    void onBoxToggled(const ElementEvent& event);

    void onWrite();
    void onEdit(const ElementEvent& event);
    void edit(const Ref<GUICollapsableNewsContainer>& box);
    void onSave();
    void onSaved(const Ref<DataVect>& rows);
    // Returns the highest id that a release older than this one can have.
    qint64 lastOlderId(const Data_v_press_release& release) const;
    void onNotSaved();
    void onDiscard();

    void onDelete(const ElementEvent& event);
    void onDecision(const DecisionEvent& event);
    void onDeleted(const Ref<DataVect>& rows);
    void onNotDeleted();

    Ref<GUI_KQ_Content> _contNews;
    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUIText> _txtDescription;
    Ref<GUI_KQ_Button> _btnWrite;
    Ref<GUI_KQ_Button> _btnSubmit;
    Ref<GUI_KQ_Button> _btnCancel;
    // A box for each release, in the order in which they stand.
    QList<Ref<GUICollapsableNewsContainer>> _boxes;
    // The box in which the player is writing, be the release new or published; nullptr for none.
    Ref<GUICollapsableNewsContainer> _edited;
    // The lastOlderId() of the release in _edited, from when the player began to write. By that id the saved release is
    // told from an older one with the same texts.
    qint64 _nLastOlderId = 0;
    // Whether the release in _edited is saved. The next list shows it, with the id that the server has given it.
    bool _bIsSaved = false;
    // The box of the release that the player wants to delete, until the server has answered.
    Ref<GUICollapsableNewsContainer> _toDelete;
    LeagueId _league;
    // The name of the draft, one for each of the player's clubs.
    QString _sDraft;
    bool _bCanWrite = false;
    // Whether the first answer has come.
    bool _bIsRead = false;
    PanelRead _newsCall;
    NewAnswer _newAnswer;
    PendingWrite _saveCall;
    PendingWrite _deleteCall;
};
