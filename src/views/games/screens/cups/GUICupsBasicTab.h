#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_trophy_item;
class GUICupsBasicTabFooter;
class GUILeagueAwardImage;
class GUIText;
class GUITextHtml;

// The parts that the tabs of all competitions have: what the round is about, the trophy, a titled list, the club's
// standing and a footer. Most of them are hidden until a tab has something to say there.
class GUICupsBasicTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    void hideChildren();
    void showChildren();

    // Makes the tile of all trophies that the competitions show.
    static Ref<GUILeagueAwardImage> makeTrophyTile(KQSprite* parent);

protected:
    void build() override;

    // Lets _txtCupStateInfo end just above the footer. Must follow each change of the text.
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
