#pragma once

#include "core/pools/KQSprite.h"
#include "support/Driver.h"

// The last argument of make() for an element: whether it is built at once, as large as its class has it, or waits for
// setSize().
constexpr bool Built = true, Unbuilt = false;

// A sheet on which a test lays out elements in all their states, in rows, so that one picture shows them all:
//
//     Gallery gallery;
//     auto button = make<GUIButton>(gallery.place(u"disabled"_s, 140, 28));
//     ...
//     gallery.shot(u"buttons"_s);
//
// The stage is as large as the design stage, so that places are the same in both.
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
    Rgb _captionColor;
    double _x = 0;
    double _y = 0;
    double _rowHeight = 0;
};
