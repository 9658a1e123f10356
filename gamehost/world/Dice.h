#pragma once

#include <QList>

#include <random>

// Chance that falls the same way at every start of the host.
class Dice {
public:
    explicit Dice(quint32 seed) : _numbers(seed) {}

    // Both ends count.
    int roll(int from, int to) { return from + int(_numbers() % quint32(to - from + 1)); }
    bool happens(int percent) { return roll(1, 100) <= percent; }
    template <class T>
    const T& pick(const QList<T>& all)
    {
        return all[roll(0, int(all.size()) - 1)];
    }

private:
    // Also those of neighbouring seeds have nothing in common.
    std::mt19937 _numbers;
};
