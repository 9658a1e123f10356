#include "core/datas/ShownRecords.h"

#include "core/datas/RecordClass.h"

static bool saysTheSame(const Data* a, const Data* b);

static bool saysTheSame(const Value& a, const Value& b)
{
    if (a.toObject<Data>() && b.toObject<Data>())
        return saysTheSame(a.toObject<Data>(), b.toObject<Data>());
    // A list that also has named members is compared as a whole.
    if (a.isList() && b.isList() && a.members().isEmpty() && b.members().isEmpty())
        return std::ranges::equal(a.items(), b.items(),
                                  [](const Value& one, const Value& other) { return saysTheSame(one, other); });
    return deeplyEqual(a, b);
}

static bool saysTheSame(const Data* a, const Data* b)
{
    if (!a || !b)
        return a == b;
    return &a->recordClass() == &b->recordClass() &&
           std::ranges::all_of(a->recordClass().columns(), [&](const std::shared_ptr<const Column>& column) {
               return saysTheSame(column->read(*a), column->read(*b));
           });
}

bool ShownRecords::isSame(const QList<Ref<Data>>& records) const
{
    return _copies && std::ranges::equal(*_copies, records, [](const Ref<Data>& one, const Ref<Data>& other) {
               return saysTheSame(one.get(), other.get());
           });
}

void ShownRecords::remember(const QList<Ref<Data>>& records)
{
    _copies = records;
    for (Ref<Data>& record : *_copies)
        if (record)
            record = record->clone();
}
