#pragma once

#include "core/ui/context/GUIContextContainer.h"

class ElementMouseEvent;
class FormationEditor;
class GUIListButton;

// Lets the player tick where the line-up is saved: for its match, and in any of the presets. CHANGE_EVENT tells that he
// has ticked something else. The button that has opened the bubble saves.
class GUIContextFormationSave : public GUIContextContainer {
public:
    GUIContextFormationSave(GUIElement* anchor, Sprite* spParent, const Ref<FormationEditor>& editor);

    // Whether the line-up is to be saved for its match.
    bool currentFormationToBeSaved() const;
    // Returns the slots of the chosen presets.
    QList<int> getFormationPresetsToBeSaved() const;
    bool bHasSelection() const { return currentFormationToBeSaved() || !getFormationPresetsToBeSaved().isEmpty(); }
    // Returns the name under which the match is listed.
    QString matchName() const;
    // Leaves only the match ticked, so that no preset is overwritten unasked. This happens by itself when the editor
    // opens a match.
    void beginAnew();

    void open(bool bAnimate = true, GUIElement* contextTrigger = nullptr) override;

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIListButton> buildRow(int nRow);
    // Shows the match and the presets anew, each time that the bubble opens. The ticks stay.
    void fill();
    void fillMatchRow();
    void fillRow(int nRow, const QString& sName, const QString& sDate, qint64 nFormationTypeId);
    // Ticks the row, or takes the tick away.
    void tick(GUIListButton* row, bool bTicked);
    void onRow(const ElementMouseEvent& event);
    // Enables or disables the match's row, by whether the line-up can still be saved for the match.
    void checkDeadline();
    void disableMatchRow();
    // Tells a player whose time has run out that his changes don't count.
    void tellTooLate();
    // Puts a new row in the place of a disabled one, which can't be enabled again.
    void renewMatchRow();

    const Ref<FormationEditor> _editor;
    // The match's row comes first. The presets follow by their slots, which count from 1.
    static constexpr int MatchRow = 0;
    std::vector<Ref<GUIListButton>> _rows;
    // Whether the match's row is disabled, since its deadline has passed.
    bool _bIsTooLate = false;
};
