#pragma once

#include "runtime/display/Color.h"

#include <QImage>

#include <list>
#include <optional>
#include <vector>

// What a picture of a drawing depends on, beside the drawing itself.
struct Look {
    QTransform transform;
    ColorTransform colors;
    bool smooth = true;

    // Tells by how many whole pixels a drawing with the other look lies beside this one; std::nullopt when it also
    // looks different. A drawing that may snap moves by whole pixels only.
    std::optional<QPoint> offsetTo(const Look& other, bool snap) const;
};

// A picture that is shown again for as long as nothing about it changes. All kept pictures share one budget of memory,
// and the picture that was not shown for longest goes first.
class KeptPicture {
public:
    struct Piece {
        QImage image;
        QPoint position;
    };
    struct Content {
        Look look;
        // The pixels. There are none after the first drawing, since most of what moves is never drawn twice alike.
        std::vector<Piece> pieces;
    };

    KeptPicture() = default;
    KeptPicture(const KeptPicture&) = delete;
    KeptPicture& operator=(const KeptPicture&) = delete;
    ~KeptPicture() { drop(); }

    const Content* find() const;
    void keep(const Content& content);
    void drop();

    // Sets the budget by the size of the screen: a larger one has larger pictures.
    static void makeRoomFor(const QSize& screen);
    // Gives back the memory of all kept pictures; each is made again when it is next shown.
    static void dropAll();

private:
    quint64 _id = 0;
};

// The kept pictures of a drawing that many nodes show, each in its own place, size and colours. They outlive the nodes,
// for the next ones.
class SharedPictures {
public:
    // Returns the picture with this look, or an empty one to keep it in.
    KeptPicture& of(const Look& look);
    bool areNone() const { return _known.empty(); }

private:
    struct Known {
        Look look;
        KeptPicture picture;
    };
    // The looks that are kept, with the one that was shown last in front.
    std::list<Known> _known;
};
