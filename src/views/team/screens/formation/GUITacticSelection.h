#pragma once

#include "look/panels/GUIInfoContainer.h"

class FormationEditor;
class GUITileList;

// Lists the tactics. The player can choose those that the club has trained well enough.
class GUITacticSelection : public GUIInfoContainer {
public:
    GUITacticSelection(Sprite* spParent, const Ref<FormationEditor>& editor);

protected:
    void init() override;
    void build() override;

private:
    void addTiles();
    void dropUntrained();
    void onClub();
    void onLineUpChanged();
    void onChoice();
    void choose(const QString& sTactic);

    const Ref<FormationEditor> _editor;
    Ref<GUITileList> _tactics;
};
