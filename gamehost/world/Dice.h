#pragma once

#include <QList>

#include <random>

// Chance that falls the same way at every start of the host. Callers add a number of their own to a seed such as an id,
// so that their dice fall otherwise than those of others.
class Dice {
public:
    explicit Dice(quint32 seed) : _numbers(seed + 1) { _numbers.discard(3); }

    // Returns a number between the two, or one of them.
    int roll(int from, int to) { return from + int(_numbers() % quint32(to - from + 1)); }
    bool happens(int percent) { return roll(1, 100) <= percent; }
    template <class T>
    const T& pick(const QList<T>& all)
    {
        return all[roll(0, int(all.size()) - 1)];
    }

private:
    std::minstd_rand _numbers;
};

// A generator whose neighbouring seeds have nothing in common either: matches follow each other in number and time.
class MatchDice : public Dice {
public:
    explicit MatchDice(quint32 seed) : Dice(quint32(std::mt19937(seed)())) {}
};
