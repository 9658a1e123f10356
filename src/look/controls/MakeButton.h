#pragma once

#include "core/ui/text/MakeText.h"
#include "look/controls/GUI_KQ_Button.h"

// Gives a button its size and place, then what it shows and does. One that needs a style gets it before:
//
//     _btnHire = make<GUISpendStarsButton>(panel);
//     _btnHire->styleGUI_Stars_Button()->bShowStarsIcon = true;
//     setUpButton(*_btnHire, {x, y, w}, u"label_hire_caps"_s);
//
// A width or height that the box leaves out is the usual one. Buttons stand on whole pixels.
void setUpButton(GUIButton& button, const TextBox& box, const QString& sLocaId = {}, const Listener& onClick = {},
                 const QString& sName = {});

// Makes a button in one line. Tests and the tutorial find it by its name, where its label is not enough:
//
//     _btnSave = makeButton(getContainer(), {x, y, w}, u"label_save_caps"_s, {this, &GUIScreenX::onSave});
//     makeButton<GUIStarsButton>(panel, {x, y}, u"label_goshop_caps"_s, {this, &GUIScreenX::onShop}, u"shop"_s);
//     makeButton(panel, {x, y, Side, Side}, {}, {this, &GUIScreenX::onSearch})->addIcon(u"icons/search.swf"_s);
template <class Button = GUI_KQ_Button>
Ref<Button> makeButton(Sprite* parent, const TextBox& box, const QString& sLocaId = {}, const Listener& onClick = {},
                       const QString& sName = {})
{
    Ref<Button> button = make<Button>(parent);
    setUpButton(*button, box, sLocaId, onClick, sName);
    return button;
}
