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

// A league's blog. Its clubs write press releases, which they can edit and delete.
class GUILeagueNews : public GUIElement {
public:
    using GUIElement::GUIElement;

    void getData(const LeagueId& league);

protected:
    void build() override;
    void onDestroy() override;

private:
    Ref<GUICollapsableNewsContainer> addBox(const Ref<Data_v_press_release>& release, bool bFirst);
    void removeBox(GUICollapsableNewsContainer* box);
    void layOut();
    void updateButtons();

    void onNews(const Ref<DataVect>& rows);
    // Shows these releases in place of the old ones. The one that the player writes stays as it is.
    void refill(const QList<Ref<Data_v_press_release>>& releases);
    void resumeDraft(const DataVect& rows);
    void keepDraft();
    void onBox(const ElementEvent& event);

    void onWrite();
    void onEdit(const ElementEvent& event);
    void edit(const Ref<GUICollapsableNewsContainer>& box);
    void onSave();
    void onSaved(const Ref<DataVect>& rows);
    void onNumber(const Ref<DataVect>& rows);
    // Returns the highest id so far. A new release gets one above it.
    qint64 nLastNumber() const;
    void endSaving(qint64 nId);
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
    // The releases as they are shown, from above.
    QList<Ref<GUICollapsableNewsContainer>> _aNews;
    // The release that is written, and the one that is to be deleted.
    Ref<GUICollapsableNewsContainer> _edited;
    Ref<GUICollapsableNewsContainer> _deleted;
    LeagueId _league;
    // The name of the draft, one for each of the player's clubs.
    QString _sDraft;
    bool _bCanWrite = false;
    bool _bIsRead = false;
    PanelRead _newsCall;
    NewAnswer _newAnswer;
    PendingWrite _saveCall;
    PendingWrite _deleteCall;
};
