#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/value/Value.h"

#include <optional>

class BitmapNode;

// Helpers that have no better place. Addresses open by openAddress() (Device.h), classes are named by ClassId, and
// lists, records and objects are copied and compared by Value.
struct Utils {
    // Replaces the first place where a part stands in a text. With bReplaceAll it goes on until none is left, not even
    // one that a replacement has brought about.
    static QString stringReplace(const QString& sFrom, const QString& sTo, QString s, bool bReplaceAll = false);
    static QString firstLetterToUpperCase(const QString& str, bool bRestToLower = false);
    static QString firstLetterToLowerCase(const QString& str, bool bRestToLower = false);
    // Whether there is an e-mail address anywhere in the text.
    static bool isValidEmail(const QString& sEmail);

    // Whether the second value has all that the first one has. A record may have further members. "1" equals 1.
    static bool compareObjValues(const Value& obj1, const Value& obj2);

    // Returns where a value lies between two others: 0 is at low, 1 at high.
    static double normalize(double value, double low, double high) { return (value - low) / (high - low); }
    // Returns the value that lies in the second range where this one lies in the first.
    static double map(double value, double low1, double high1, double low2, double high2)
    {
        return normalize(value, low1, high1) * (high2 - low2) + low2;
    }

    // Returns the root of the game, whose scale fits the design stage to the device; nullptr for what is not on the
    // stage.
    static const Node* root(const Node* displObj);
    // Whether the node and all that it lies in are shown on the stage.
    static bool isVisible(const Node* displObj);
    // Return the object's place in the root or in another node. They only add up positions. Where something between is
    // scaled or turned, take Node::pointTo().
    static QPointF localToGlobal(const Node* displObj) { return localTo(displObj, root(displObj)); }
    static QPointF localTo(const Node* displObj, const Node* refDisplObj);

    // The longest side that a picture of an object can have.
    static constexpr int BITMAP_BOUNDS = Bitmap::MaxSide;

    // Makes a picture of what an object draws, at nSmooth times its size, or as large as BITMAP_BOUNDS allows. The
    // matrix moves the object in the picture. With a rectangle the picture has its size, and nothing is drawn outside
    // of it.
    static Ref<Bitmap> createBitmapDataFromDisplObj(const Node* displObj, double nSmooth = 1,
                                                    const QTransform& matrix = {},
                                                    const std::optional<QRectF>& rectangle = std::nullopt);
    // Makes the same picture, as a node that is as large as the object, but smaller if BITMAP_BOUNDS has limited it.
    // Without a matrix the picture also has what the object draws to the left of its origin and above it.
    static Ref<BitmapNode> createBitmapFromDisplObj(const Node* displObj, double nSmooth = 1,
                                                    const std::optional<QTransform>& matrix = std::nullopt,
                                                    const std::optional<QRectF>& rectangle = std::nullopt);
    // Returns a copy of a picture without one colour, and without those that are like it. The threshold says
    // how far they may be from it. White is 442 away from black. With a rectangle only that part is copied.
    static Ref<Bitmap> getChromaKeyBitmapData(const Bitmap* source, Rgb nKeyColor, int nThreshold = 100,
                                              const QRect& rectangle = {});
};
