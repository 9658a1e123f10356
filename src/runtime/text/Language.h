#pragma once

#include <QCollator>

#include <algorithm>
#include <functional>
#include <vector>

// How the player's language writes and sorts. Codes and names of files don't depend on it: use QString's own functions
// for them.
struct Language {
    // Chooses the language, such as "de_DE". An unknown code changes nothing.
    static void choose(const QString& code);
    static QString capitals(const QString& text);

    // Sorts rows by their names; small and capital letters are the same. Rows with equal names keep their order.
    template <class Rows, class NameOf>
    static void sort(Rows&& rows, NameOf nameOf)
    {
        // Comparing texts is slow. So each text is turned into a key once, and the keys are compared.
        std::vector<std::pair<QCollatorSortKey, std::ranges::range_value_t<Rows>>> keyed;
        for (const auto& row : rows)
            keyed.emplace_back(sortKey(std::invoke(nameOf, row)), row);
        std::ranges::stable_sort(keyed, [](const auto& a, const auto& b) { return a.first < b.first; });
        std::ranges::transform(keyed, std::begin(rows), [](const auto& entry) { return entry.second; });
    }

private:
    static QCollatorSortKey sortKey(const QString& text);
};
