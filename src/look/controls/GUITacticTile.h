#pragma once

#include "look/controls/GUIImageLabelTile.h"

class GUIField;
class GUI_KQ_ValueBar;

class StyleGUITacticTile : public Object {
public:
    // The headline's place: "top" or "right" of the pitch.
    QString sHeadlinePosition = GUI_Enum_Alignment::RIGHT;
    // The gaps between the value bar and the pitch, or the headline on the right.
    double nValueBarMarginTop = 12;
    double nValueBarMarginRight = 20;

    // Whether a tactic that the club has hardly trained can't be chosen. A tap on it then says why.
    bool bDisabledOnLowDevValue = true;
    QString sTooltipText;
};

// The base of tiles that offer a tactic: how it is played, its name, and how well the club has trained it.
class GUITacticTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    // Returns the value that updateDevelopment() was given last.
    double nDevelopment() const { return _nDevelopment; }
    const Ref<StyleGUITacticTile>& styleGUITacticTile() const { return _styleGUITacticTile; }

protected:
    void init() override;
    void build() override;
    // Makes the pitch in the tile's picture. Tiles that need another pitch change its style before it gets its size.
    virtual void buildField();

    // Shows how well the tactic is trained. Not a number means that there is nothing to train. Comes after the tile's
    // state, since it enables the tile.
    void updateDevelopment(double nDevelopment);
    void updateLabel(const QString& sKey);
    void updateTacticImage(const QString& sImage);

    QSizeF fieldSize() const;

    Ref<GUIField> _field;

private:
    void buildValueBar();
    void layOut();

    Ref<StyleGUITacticTile> _styleGUITacticTile = make<StyleGUITacticTile>();
    Ref<KQSprite> _spDottedLine;
    Ref<GUI_KQ_ValueBar> _valueBar;
    double _nDevelopment = Unset;
};
