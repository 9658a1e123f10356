#pragma once

#include "runtime/base/Event.h"

#include <QHash>

class Movie;
class PictureLoader;

// Animations that must start without delay when the player opens a booster pack or watches an ad: loaded ahead, and
// handed to the screen that plays them.
class McLibrary : public EventDispatcher {
public:
    // Tells that no animation is on its way any more.
    static constexpr Literal ASSET_LOAD_READY = u"ASSET_LOAD_READY";

    static McLibrary* getInstance();
    ~McLibrary() override;

    // Loads the animations that are always needed, once.
    void LibraryInit();
    bool bInit() const { return _bInit; }

    // Loads the animation of a path. Further copies are kept under the path followed by their number.
    void setMovie(const QString& sName, int nCount = 0);
    // Returns an animation; nullptr while it is not there, and then loads it. Every caller gets the same object:
    // showing it somewhere takes it from where it was.
    Movie* getMovie(const QString& sName);
    void disposeMovie(const QString& sName) { _movies.remove(sName); }
    void disposeAll() { _movies.clear(); }

private:
    QHash<QString, Ref<Movie>> _movies;
    QHash<QString, Ref<PictureLoader>> _loads;
    bool _bInit = false;
};
