#pragma once

#include <QCollator>

#include <algorithm>
#include <functional>
#include <vector>

// How the player's language writes and sorts. Codes and names of files are no language: they keep to QString's own
// functions.
struct Language {
    // Chooses the language, such as "de_DE". An unknown code changes nothing.
    static void speak(const QString& code);
    static QString capitals(const QString& text);

    // Puts rows in the order of their names, whatever the letters' size. Rows with equal names keep their order.
    template <class Rows, class NameOf>
    static void sort(Rows&& rows, NameOf nameOf)
    {
        // Comparing texts is slow, so that each gets its key once.
        std::vector<std::pair<QCollatorSortKey, std::ranges::range_value_t<Rows>>> keyed;
        for (const auto& row : rows)
            keyed.emplace_back(sortKey(std::invoke(nameOf, row)), row);
        std::ranges::stable_sort(keyed, [](const auto& a, const auto& b) { return a.first < b.first; });
        std::ranges::transform(keyed, std::begin(rows), [](const auto& entry) { return entry.second; });
    }

private:
    static QCollatorSortKey sortKey(const QString& text);
};
