#pragma once

#include "core/ui/elements/GUIElement.h"
#include "support/Driver.h"

// The values for bBuild in an element's constructor, see GUIElement.
constexpr bool BuildAtOnce = GUIElement::BuildAtOnce, BuildLater = GUIElement::BuildLater;

// A sheet on which a test lays out elements in all their states, in rows, so that one picture shows them all:
//
//     Gallery gallery;
//     auto button = make<GUIButton>(gallery.place(u"disabled"_s, 140, 28));
//     ...
//     gallery.shot(u"buttons"_s);
//
// The stage has the size for which the game is designed, so a point of the design is a pixel of the picture.
class Gallery {
public:
    explicit Gallery(Rgb ground = 0x6B7275);

    // Returns an empty sprite with that much room, below its caption.
    KQSprite* place(const QString& caption, double width, double height);
    // Writes the used part of the sheet as a picture, and a second one as sharp as on a phone.
    void shot(const QString& name);
    // Returns the colour that is seen at a point of the node.
    QRgb pixel(const Node* node, double x, double y);

    Driver driver;
    Ref<KQSprite> root;

private:
    // Light on a dark ground, and dark on a light one.
    Rgb _captionColor;
    double _x = 0;
    double _y = 0;
    double _rowHeight = 0;
};
