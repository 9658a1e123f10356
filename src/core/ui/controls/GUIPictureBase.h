#pragma once

#include "core/ui/elements/GUIElement.h"

// The base of elements that show one loaded picture. Without a size they take that of their first picture.
// ElementEvent::COMPLETE_EVENT tells that a picture is shown, also after each change of the size; ERROR_EVENT that it
// could not be loaded. Derived classes load it, put it in by setPicture(), and show it by showPicture().
class GUIPictureBase : public GUIElement {
public:
    using GUIElement::GUIElement;

    // The value of bCentered in fitPicture().
    static constexpr bool Centered = true;

    bool bIsComplete() const { return _bIsComplete; }

    // Sets whether a tap sends ElementMouseEvent::CLICK_EVENT. nExtraClickAreaSize is the side of a square around the
    // centre that takes taps too, for small pictures; -1 for none.
    void setClickable(bool bClickable, int nExtraClickAreaSize = -1);
    // Returns whether the pointer is over a visible part of the picture.
    bool pixelHitTest() const;

protected:
    void init() override { mouseChildren(false); }
    void build() override {}
    void doResize() override;

    // How a picture is shown when it is loaded, and after each change of the size.
    struct Appearance {
        // Whether the picture keeps its proportions and is centred. Otherwise it is stretched.
        bool bCentered;
        // Whether the picture shows at once. Otherwise its owner shows it.
        bool bShow;
        // The seconds in which the picture fades in; 0 shows it at once.
        double nTimeFadeIn;
    };

    virtual Appearance appearance() const = 0;

    void setPicture(Node* picture);
    void removePicture();
    void showPicture();
    void onError(const QString& sError);

    Ref<Node> _picture;
    bool _bIsComplete = false;

private:
    void onClick();
    void complete();
};

// Scales a picture to a box: in its own proportions and centred, or stretched.
void fitPicture(Node* picture, double width, double height, bool bCentered);
