#pragma once

#include "runtime/value/Value.h"

#include <QList>

#include <random>

// Chance that falls the same way at every start of the host. A seed is often an id. Callers that take the same id add
// different numbers to it, so that their dice fall differently.
class Dice {
public:
    // The generator takes a seed of 0 for 1, hence the addition. Its first numbers are alike for neighbouring seeds.
    explicit Dice(quint32 seed) : _numbers(seed + 1) { _numbers.discard(3); }

    // Returns a number from `from` to `to`; both can come.
    int roll(int from, int to) { return from + int(_numbers() % quint32(to - from + 1)); }
    // Hundredths of a percent count too, so that a little more of something always helps in the long run.
    bool happens(double percent)
    {
        const quint32 number = _numbers();
        return number % 100 + number / 100 % 100 / 100.0 < percent;
    }
    template <class T>
    const T& pick(const QList<T>& all)
    {
        return all[roll(0, int(all.size()) - 1)];
    }
    // Draws a row. Each is as likely as its number in that column says.
    Value draw(const QList<Value>& rows, const QString& chance)
    {
        QList<Value> drum;
        for (const Value& row : rows)
            drum.insert(drum.size(), row[chance].toInt(), row);
        return pick(drum);
    }

private:
    std::minstd_rand _numbers;
};

// Dice for seeds that are neighbours, such as the numbers of rows, days and matches. Plain dice still fall too much alike
// with them, even without their first numbers: one scratch card after the other would bring the same prize.
class MixedDice : public Dice {
public:
    explicit MixedDice(quint32 seed) : Dice(quint32(std::mt19937(seed)())) {}
};
