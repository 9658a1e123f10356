#pragma once

#include "core/ui/elements/GUIElement.h"

// The base of elements that show one loaded picture. Without a size they take that of their first picture. They tell of
// an arrival by ElementEvent::COMPLETE_EVENT, and of a failure by ERROR_EVENT.
class GUIPictureBase : public GUIElement {
public:
    using GUIElement::GUIElement;

    bool bIsComplete() const { return _bIsComplete; }

    // Turns taps into ElementMouseEvent::CLICK_EVENT. nExtraClickAreaSize is the side of a square about the centre that
    // takes them as well; -1 for none.
    void setClickable(bool bClickable, int nExtraClickAreaSize = -1);
    // Whether the pointer is over something that can be seen.
    bool pixelHitTest() const;

protected:
    void init() override { mouseChildren(false); }
    void build() override {}
    void doResize() override;

    // How a picture is shown when it arrives, and after each change of the size.
    struct Arrival {
        // Whether the picture is fitted into the element and centred, and not stretched.
        bool bCentered;
        // Whether the picture shows at once; else its owner shows it.
        bool bShow;
        // The seconds in which the picture fades in; 0 shows it at once.
        double nTimeFadeIn;
    };
    virtual Arrival arrival() const = 0;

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
