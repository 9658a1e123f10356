#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_match;
class Data_torvel_1on1;
class GUIDataGrid;
class GUIImage;
class GUIInfoContainer;
class GUIText;
class GUIVersusScoreMatches;

// The page about a one-on-one match: the rules on which both managers have agreed, the trophy of the cup to which it
// belongs, and the points for the ladder that can be won or were won.
class GUIMatchReport1on1 : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_match>& match, const Ref<Data_torvel_1on1>& torvel1on1);

protected:
    void build() override;

private:
    void buildTrophy(KQSprite* content);
    void buildPoints(KQSprite* content);
    // Shows the rules. A single challenge, which is no round of a cup, has a line that says "Round 1".
    void showOptions(const Data_torvel_1on1& torvel1on1);
    void showPoints(const Data_torvel_1on1& torvel1on1, bool bIsOver);

    Ref<GUIVersusScoreMatches> _versus;
    Ref<GUIImage> _imgTrophy;
    Ref<GUIDataGrid> _options;
    Ref<GUIInfoContainer> _preview;
    Ref<GUIDataGrid> _previewPoints;
    Ref<KQSprite> _spPoints;
    Ref<GUIText> _txtPoints;
};
