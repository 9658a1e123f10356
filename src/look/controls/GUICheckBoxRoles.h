#pragma once

#include "look/controls/GUI_KQ_CheckBox.h"

#include <numbers>

class GUIImage;
class GUI_KQ_Content;

class StyleGUICheckBoxRoles : public Object {
public:
    // The icon's colour while the box is selected. White leaves the icon as it is.
    Rgb iconColor = UtilsColor::COLOR_WHITE;
    // The background while the box is selected.
    ColorGradientDescriptor colorGradHighlight = {{0xFF0000, 0x0000FF}, {1, 1}, {0, 255}, std::numbers::pi / 2};
};

// A check box that has an icon in place of a tick. The icon is always seen, and lights up while the box is selected. By
// such boxes a footballer gets his roles, such as captain; hence the name.
class GUICheckBoxRoles : public GUI_KQ_CheckBox {
public:
    using GUI_KQ_CheckBox::GUI_KQ_CheckBox;

    // Sets the path of the icon. Must be called before setSize().
    void iconSource(const QString& sSource) { _iconSource = sSource; }
    const Ref<GUIImage>& iconImage() const { return _iconImage; }

    const Ref<StyleGUICheckBoxRoles>& styleGUICheckBoxRoles() const { return _styleGUICheckBoxRoles; }
    void styleGUICheckBoxRoles(const Ref<StyleGUICheckBoxRoles>& style) { _styleGUICheckBoxRoles = style; }

protected:
    void build() override;
    void showSelection(bool bSelect) override;

private:
    Ref<StyleGUICheckBoxRoles> _styleGUICheckBoxRoles = make<StyleGUICheckBoxRoles>();
    QString _iconSource;
    Ref<GUI_KQ_Content> _highlightBG;
    Ref<GUIImage> _iconImage;
};
