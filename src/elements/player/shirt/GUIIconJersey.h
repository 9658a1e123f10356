#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class GUIImage;
class GUIText;
class LayeredPicture;

class StyleGUIIconJersey : public Object {
public:
    double nIconWidth = 14;
    double nIconHeight = 12;
    bool bShowIcon = true;
    Rgb nIconColor = UtilsColor::COLOR_GRAY_MIDDLE;
    Rgb nDefaultJerseyColor = UtilsColor::COLOR_GRAY_MIDDLE;
};

// A small jersey in the colour of a position, with a number. Beside it can be an icon: an eye for a footballer who is
// observed, a hammer for one for whom the player bids.
class GUIIconJersey : public GUIElement {
public:
    struct Player {
        QString sPosition;
        qint64 nTrikotNumber = 0;
        // The path of the icon; empty for none.
        QString sIcon = {};
    };

    using GUIElement::GUIElement;

    void setData(const Player& player);
    // Shows a jersey without a number, which is nobody's.
    void clear();

    const Ref<GUIText>& txtLabel() const { return _txtLabel; }
    const Ref<StyleGUIIconJersey>& styleGUIIconJersey() const { return _styleGUIIconJersey; }

protected:
    void build() override;
    void doResize() override { placeParts(); }

private:
    void placeParts();
    void showIcon(const QString& sIcon);

    Ref<StyleGUIIconJersey> _styleGUIIconJersey = make<StyleGUIIconJersey>();
    Ref<GUIImage> _icon;
    Ref<LayeredPicture> _jersey;
    // Draws a dark rim around the number.
    Ref<KQSprite> _rim;
    Ref<GUIText> _txtLabel;
};
