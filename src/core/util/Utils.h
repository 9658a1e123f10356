#pragma once

#include "runtime/display/Bitmap.h"
#include "runtime/value/Value.h"

#include <optional>

class BitmapNode;

// Helpers that have no better place. Addresses open by openAddress() (Device.h), classes are named by ClassId, and
// lists, records and objects are copied and compared by Value.
struct Utils {
    // Replaces a part of a text. With bReplaceAll it goes on until none is left, also of those that a replacement has
    // brought together.
    static QString stringReplace(const QString& searchPatter, const QString& replacePatter, QString s,
                                 bool bReplaceAll = false);
    static QString firstLetterToUpperCase(const QString& str, bool bRestToLower = false);
    static QString firstLetterToLowerCase(const QString& str, bool bRestToLower = false);
    // Whether an address stands anywhere in the text.
    static bool isValidEmail(const QString& sEmail);

    // Whether the second value has all that the first one has: "1" equals 1, and a record may have further members.
    static bool compareObjValues(const Value& obj1, const Value& obj2);

    // Returns where a value lies between two others, from 0 to 1; map() returns its place in another range.
    static double normalize(double value, double low, double high) { return (value - low) / (high - low); }
    static double map(double value, double low1, double high1, double low2, double high2)
    {
        return normalize(value, low1, high1) * (high2 - low2) + low2;
    }

    // Returns the root of the game, whose scale fits the design stage to the device; nullptr for what is not on the
    // stage.
    static const Node* root(const Node* displObj);
    // Whether the node and all that it lies in are shown on the stage.
    static bool isVisible(const Node* displObj);
    // Returns the sum of the positions up to the root; localTo() does so up to another node. Scales and turns between
    // do not count: for those there is Node::pointTo().
    static QPointF localToGlobal(const Node* displObj) { return localTo(displObj, root(displObj)); }
    static QPointF localTo(const Node* displObj, const Node* refDisplObj);

    // The longest side of a captured picture. Where the factor asks for more, the picture is coarser, and smaller.
    static constexpr int BITMAP_BOUNDS = Bitmap::MaxSide;

    // Makes a picture of what an object draws, at nSmooth times its size and under a matrix. The rectangle gives the
    // size in place of the object's own.
    static Ref<Bitmap> createBitmapDataFromDisplObj(const Node* displObj, double nSmooth = 1,
                                                    const QTransform& matrix = {},
                                                    const std::optional<QRectF>& rectangle = std::nullopt);
    // Makes the same picture, as a node that is as large as the object. Without a matrix all that is drawn is on it,
    // whatever lies left of or above the origin.
    static Ref<BitmapNode> createBitmapFromDisplObj(const Node* displObj, double nSmooth = 1,
                                                    const std::optional<QTransform>& matrix = std::nullopt,
                                                    const std::optional<QRectF>& rectangle = std::nullopt);
    // Returns a copy of a picture without one colour, and those that are no further from it than the threshold (0 to
    // 442).
    static Ref<Bitmap> getChromaKeyBitmapData(const Bitmap* source, Rgb nKeyColor, int nThreshold = 100,
                                              const QRect& rectangle = {});
};
