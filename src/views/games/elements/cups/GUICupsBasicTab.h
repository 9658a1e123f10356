#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUICupsBasicTabFooter;
class GUILeagueAwardImage;
class GUIText;
class GUITextHtml;

// The parts that the tabs of all competitions have: what the round is about, the trophy, the title of a list, the
// club's standing and a footer. Derived tabs show those that they need.
class GUICupsBasicTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Hide and show all parts together.
    void hideChildren();
    void showChildren();

    // Makes the tile of a trophy, which looks the same in all competitions.
    static Ref<GUILeagueAwardImage> makeTrophyTile(KQSprite* parent);

protected:
    void build() override;

    // Moves _txtCupStateInfo so that it ends just above the footer. Must follow each change of the text.
    void repositionInfoTxt();
    // Shows a trophy. If it is shown already, its picture is not loaded again.
    void showTrophy(const Ref<Data_trophy_item>& trophy);
    double yBelowTrophy() const;

    Ref<GUIText> _txtRoundInfo;
    Ref<GUILeagueAwardImage> _trophy;
    Ref<GUICupsBasicTabFooter> _footer;
    Ref<GUIText> _txtCupStateInfo;
    Ref<GUITextHtml> _txtListTitle;

private:
    void showAll(bool bShow);
};
