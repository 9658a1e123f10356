#pragma once

#include "core/datas/DataVect.h"
#include "runtime/base/Single.h"

// Members of a store: rows that their writer replaces, and lists whose rows it replaces or removes one by one. Readers
// get the stored object and no copy, but only the writers change a list. A row that has not arrived yet is nullptr, and
// using it is an error that ends only the running handler.

#define STORED_ROW(Record, reader, writer)                                        \
public:                                                                           \
    static const Ref<Record>& reader() { return getInstance()->stored_##reader; } \
    void writer(const Ref<Record>& row) { stored_##reader = row; }                \
                                                                                  \
private:                                                                          \
    Ref<Record> stored_##reader;

#define STORED_LIST(reader, writer, remover, ...)                                                     \
public:                                                                                               \
    static Ref<const DataVect> reader() { return getInstance()->stored_##reader; }                    \
    void writer(const Ref<Data>& row) { storeRow(*stored_##reader, row __VA_OPT__(, ) __VA_ARGS__); } \
    void remover(const Data* row) { stored_##reader->removeElement(row); }                            \
                                                                                                      \
private:                                                                                              \
    Ref<DataVect> stored_##reader = make<DataVect>();

// Puts the row in the place of the one with the same id, or with the same value in the key column; else at the end.
void storeRow(DataVect& list, const Ref<Data>& row, const QString& key = {});

template <class... Records>
void clearRows(Ref<Records>&... rows)
{
    ((rows = nullptr), ...);
}

// Replaces the lists by empty ones. Holders of an old list keep what was in it.
template <class... Lists>
void renewLists(Lists&... lists)
{
    ((lists = make<DataVect>()), ...);
}
