#pragma once

#include "runtime/display/Color.h"

#include <QColor>
#include <QImage>

#include <list>
#include <optional>
#include <vector>

// What a picture of a drawing depends on, beside the drawing itself.
struct Look {
    QTransform transform;
    ColorTransform colors;
    bool smooth = true;

    // Passed to offsetTo() for drawings that always stay on whole pixels.
    static constexpr bool Snaps = true;
    // Returns how far the drawing moves from this look to the other one, in whole pixels; std::nullopt if anything else
    // about it changes. If it doesn't snap, a move by part of a pixel is such a change too.
    std::optional<QPoint> offsetTo(const Look& other, bool snaps = false) const;
    bool differsOnlyInPlace(const Look& other) const { return offsetTo(other).has_value(); }
};

// A picture that is shown again for as long as nothing about it changes. All kept pictures share one budget of memory,
// and the picture that was not shown for longest goes first.
class KeptPicture {
public:
    struct Piece {
        // Null for an area of one colour, which has the members below.
        QImage image;
        QPoint position;
        QSize size = {};
        QColor color = {};
    };
    struct Content {
        Look look;
        // The pixels. Empty after the first drawings, which only note the look: most of what moves is never drawn alike
        // again.
        std::vector<Piece> pieces;
        // How often the drawing was seen with this look, while there are no pixels yet.
        mutable int timesSeen = 1;
    };

    KeptPicture() = default;
    KeptPicture(const KeptPicture&) = delete;
    KeptPicture& operator=(const KeptPicture&) = delete;
    ~KeptPicture() { drop(); }

    // Returns what is kept; nullptr if that is nothing, or had to make room for others.
    const Content* find() const;
    void keep(const Content& content);
    void drop();

    // Sets the budget for a screen of that size: a larger one has larger pictures.
    static void setBudgetFor(const QSize& screen);
    // Gives back the memory of all kept pictures; each is made again when it is next shown.
    static void dropAll();

private:
    quint64 _id = 0;
};

// The kept pictures of a drawing that many nodes show, each in its own place, size and colours. They outlive the nodes,
// for others that show the same drawing later.
class SharedPictures {
public:
    // Returns the picture with this look, in whatever place, or an empty one to keep it in.
    KeptPicture& of(const Look& look);
    bool isEmpty() const { return _known.empty(); }

private:
    struct Known {
        Look look;
        KeptPicture picture;
    };
    // The looks that are kept, with the one that was shown last in front.
    std::list<Known> _known;
};
