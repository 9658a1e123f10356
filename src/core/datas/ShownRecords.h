#pragma once

#include "core/datas/Data.h"

// Remembers the rows that a panel shows, to know them again. News and reads often bring them without any change, and
// then the panel stays as it is: the player may have his finger on it, or has scrolled it.
//
//     if (_shown.are(offers))
//         return;
//     _shown = offers;
class ShownRecords {
public:
    // Whether these are the rows that were remembered, each with the values that it had then.
    template <class Records>
    bool are(const Records& records) const
    {
        return isSame(QList<Ref<Data>>(records.begin(), records.end()));
    }
    template <class Records>
    ShownRecords& operator=(const Records& records)
    {
        remember(QList<Ref<Data>>(records.begin(), records.end()));
        return *this;
    }

private:
    bool isSame(const QList<Ref<Data>>& records) const;
    void remember(const QList<Ref<Data>>& records);

    // Copies of the shown rows; std::nullopt until some are remembered.
    std::optional<QList<Ref<Data>>> _copies;
};
