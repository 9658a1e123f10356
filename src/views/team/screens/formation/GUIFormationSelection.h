#pragma once

#include "look/panels/GUIInfoContainer.h"

class ElementEvent;
class FormationEditor;
class GUICheckBox;
class GUITileList;
class GUI_KQ_Button;

// All formations, as small pitches or with a description each.
class GUIFormationSelection : public GUIInfoContainer {
public:
    // Tells that the player wants the empty places filled. CHANGE_EVENT is sent when he has chosen another formation.
    static constexpr Literal FILL = u"fillEmptySlots";

    GUIFormationSelection(Sprite* spParent, const Ref<FormationEditor>& editor);

    // Returns the button that fills the line-up.
    const Ref<GUI_KQ_Button>& btnFill() const { return _btnFill; }

protected:
    void build() override;

private:
    Ref<GUI_KQ_Button> buildViewButton(double x, const QString& sName, const QString& sIcon);
    template <class Tile>
    Ref<GUITileList> buildList(KQSprite* parent, const QSizeF& size, int nColumns, double nTileHeight);
    void buildFooter();

    void onEditor();
    void onChoice(const ElementEvent& event);
    void showOverview() { showDetails(false); }
    void showDetailsView() { showDetails(true); }
    void showDetails(bool bDetails);
    void onShowPlayers();
    void onFill();

    const Ref<FormationEditor> _editor;
    Ref<GUI_KQ_Button> _btnOverview;
    Ref<GUI_KQ_Button> _btnDetails;
    Ref<GUITileList> _overview;
    Ref<GUITileList> _details;
    Ref<GUICheckBox> _chkShowPlayers;
    Ref<GUI_KQ_Button> _btnFill;
};
