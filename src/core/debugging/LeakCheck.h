#pragma once

#include <QString>

// Finds out whether a piece of work gives back all that it has taken:
//
//     const LeakCheck check(LeakCheck::Elements);
//     … build a screen and destroy it …
//     output(check.end(u"GUIScreenBank"_s));
class LeakCheck {
public:
    enum Kind { Pools, Elements, Events };

    // Starts to note who takes and gives back this kind of object.
    explicit LeakCheck(Kind kind);
    // Ends the check. Returns a report about what is missing, with the calls that took it.
    QString end(const QString& sWork) const;

private:
    const Kind _kind;
    // How many sprites and shapes waited in their pools at the beginning.
    const int _nSprites;
    const int _nShapes;
};
