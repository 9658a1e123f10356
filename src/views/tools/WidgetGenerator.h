#pragma once

#include "core/ui/elements/GUIElement.h"

#include <array>

class GUIButton;
class GUIComboBox;
class GUIContainer;
class GUIDataGrid;
class GUIFormField;
class GUIText;

// Shows any of the game's widgets, as large and with the texts that are typed beside it, tells its classes and their
// styles, and saves a picture of it.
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

    // Makes the widget as large as it is by itself, or as the fields say.
    void makeWidget(bool bOwnSize);
    // Gives the widget the text that was typed in one of the fields.
    void applyText(std::size_t nText);
    void showStyles();
    void toggleStyles();
    void savePicture();

    Ref<KQSprite> _spWidget;
    Ref<GUIElement> _widget;

    Ref<GUIComboBox> _list;
    Ref<GUIFormField> _fieldWidth;
    Ref<GUIFormField> _fieldHeight;
    std::array<Ref<GUIFormField>, 4> _texts;

    Ref<GUIText> _txtClasses;
    Ref<GUIContainer> _contStyles;
    Ref<GUIDataGrid> _dgStyles;
    Ref<GUIButton> _btnStyles;
    bool _bStylesShown = false;
};
