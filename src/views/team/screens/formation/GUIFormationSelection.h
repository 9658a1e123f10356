#pragma once

#include "look/panels/GUIInfoContainer.h"

class ElementEvent;
class FormationEditor;
class GUICheckBox;
class GUITileList;
class GUI_KQ_Button;
class GUI_KQ_Content;

// Lists all formations, such as 4-4-2, for the player to choose one: as many small tiles, or as fewer tiles with a
// description.
class GUIFormationSelection : public GUIInfoContainer {
public:
    // Tells that the player wants the empty places filled, which is up to the listener. CHANGE_EVENT tells that he has
    // chosen a formation.
    static constexpr Literal FILL = u"fillEmptySlots";

    GUIFormationSelection(Sprite* spParent, const Ref<FormationEditor>& editor);

    // Returns the button that has the empty places filled.
    const Ref<GUI_KQ_Button>& btnFill() const { return _btnFill; }

protected:
    void build() override;

private:
    Ref<GUI_KQ_Button> buildViewButton(double x, const QString& sName, const QString& sIcon);
    template <class Tile>
    Ref<GUITileList> buildList(int nColumns, double nTileHeight);
    void buildFooter();

    void onLineUpChanged();
    void showWhetherFills();
    void onChoice(const ElementEvent& event);
    void showOverview() { switchView(false); }
    void showDetails();
    void switchView(bool bDetails);
    void onShowPlayers();
    void onFill();

    const Ref<FormationEditor> _editor;
    Ref<GUI_KQ_Button> _btnOverview;
    Ref<GUI_KQ_Button> _btnDetails;
    // The panel with the lists, of which one is shown.
    Ref<GUI_KQ_Content> _panel;
    Ref<GUITileList> _overview;
    // nullptr until the player asks for the descriptions.
    Ref<GUITileList> _details;
    // Whether the pitch shows the starters.
    Ref<GUICheckBox> _chkShowPlayers;
    Ref<GUI_KQ_Button> _btnFill;
};
