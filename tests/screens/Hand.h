#pragma once

#include "support/Driver.h"

#include <QHash>
#include <QRandomGenerator>

class GUIWindow;

// A player's hand that knows nothing of the game: it touches what a finger reaches, and what it knows least before all
// others.
class Hand {
public:
    Hand(Driver& driver, QRandomGenerator& random) : _driver(driver), _random(random) {}

    // Returns a place where something answers a tap, of a kind that was touched least, and counts that as a touch.
    // Returns any place if nothing answers.
    QPointF somethingToTap();
    QPointF anywhere();

    // Closes windows as a player would who wants to go on: by the window's own buttons, the front one first. Returns
    // whether none is left.
    bool closeWindows();

    // Returns a number from 0 on that is less than the end.
    int below(int end) { return int(_random.bounded(std::max(1, end))); }
    template <class List>
    auto oneOf(const List& list)
    {
        return list[below(int(list.size()))];
    }

private:
    std::vector<Ref<GUIWindow>> windowsToClose() const;
    bool closeFrontWindow(int nTries);

    Driver& _driver;
    QRandomGenerator& _random;
    // The number of times that each kind of thing was touched.
    QHash<std::size_t, int> _touches;
};
