#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIButton;
class GUIComboBoxOBSOLETE;
class GUIContainer;
class GUIDataGrid;
class GUIFormField;
class GUIText;
class Shape;

// A tool for developers. Shows one of the game's widgets, which is chosen from a list. Its size and its texts can be
// typed in fields. Below it stand its classes and their styles, and a button saves a picture of it.
class WidgetGenerator : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void buildStyles();
    void buildFields();
    void buildList();
    Ref<GUIFormField> addField(double y, const QString& sLabel, const QString& sText, const Callback<>& onChange);

    // Makes the chosen widget: with bOwnSize in the size that it has by itself, else in that of the fields.
    void makeWidget(bool bOwnSize);
    // Gives the widget the text from one of the fields, by its index in _texts.
    void applyText(std::size_t nText);
    void showStyles();
    void toggleStyles();
    void drawStylesArrow();
    void savePicture();

    // The node in which the chosen widget is made.
    Ref<KQSprite> _spWidget;
    Ref<GUIElement> _widget;

    Ref<GUIComboBoxOBSOLETE> _list;
    Ref<GUIFormField> _fieldWidth;
    Ref<GUIFormField> _fieldHeight;
    // The fields for the widget's amount, value, label and title.
    std::array<Ref<GUIFormField>, 4> _texts;

    Ref<GUIText> _txtClasses;
    Ref<GUIContainer> _contStyles;
    Ref<GUIDataGrid> _dgStyles;
    Ref<GUIButton> _btnStyles;
    Ref<Shape> _shStylesArrow;
    bool _bStylesShown = false;
};
