#pragma once

#include "look/controls/GUIImageLabelTile.h"

class GUIField;
class GUI_KQ_ValueBar;

class StyleGUITacticTile : public Object {
public:
    // Where the tactic's name stands: GUI_Enum_Alignment::TOP is above the pitch, RIGHT is beside it.
    QString sHeadlinePosition = GUI_Enum_Alignment::RIGHT;
    // The gap between the pitch and the value bar beside it, if the name stands at the top.
    double nValueBarMarginTop = 12;
    // The gap between the name and the value bar below it, if the name stands on the right.
    double nValueBarMarginRight = 20;

    // Whether a tactic that the club has hardly trained is disabled. A tap on it then shows sTooltipText.
    bool bDisabledOnLowDevValue = true;
    QString sTooltipText;
};

// The base of tiles that offer a tactic. They show it on a small pitch, its name, and on a bar how well the club has
// trained it.
class GUITacticTile : public GUIImageLabelTile {
public:
    using GUIImageLabelTile::GUIImageLabelTile;

    // Returns the value that updateDevelopment() was given last.
    double nDevelopment() const { return _nDevelopment; }
    const Ref<StyleGUITacticTile>& styleGUITacticTile() const { return _styleGUITacticTile; }

protected:
    void init() override;
    void build() override;
    // Makes the pitch and sets its size. Derived tiles override this if theirs needs another style, which must be set
    // before the size.
    virtual void buildField();

    // Shows how well the tactic is trained; NaN if there is nothing to train. Must be called after setState(), which
    // would enable a tile that this function disables.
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
