#pragma once

#include "runtime/base/Event.h"

#include <QHash>

class Movie;
class PictureLoader;

// Loads animations ahead that must start without delay, when the player opens a booster pack or watches an ad. The
// screen that plays one gets it from here.
class McLibrary : public EventDispatcher {
public:
    // Tells that no animation is on its way any more.
    static constexpr Literal ASSET_LOAD_READY = u"ASSET_LOAD_READY";

    static McLibrary* getInstance();
    ~McLibrary() override;

    // Loads the animations that are always needed, once.
    void LibraryInit();
    bool bInit() const { return _bInit; }

    // Loads the animation with that path, under which getMovie() finds it. With nCount it is a copy of its own, whose
    // name is the path followed by that number.
    void setMovie(const QString& sName, int nCount = 0);
    // Returns an animation. While it is not there, the result is nullptr, and it is loaded. All callers get the same
    // object: whoever shows it takes it away from where it was shown before.
    Movie* getMovie(const QString& sName);
    void disposeMovie(const QString& sName) { _movies.remove(sName); }
    void disposeAll() { _movies.clear(); }

private:
    QHash<QString, Ref<Movie>> _movies;
    QHash<QString, Ref<PictureLoader>> _loads;
    bool _bInit = false;
};
