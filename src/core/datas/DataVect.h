#pragma once

#include "core/datas/Data.h"

// A list of records, such as an answer of the gateway. Slots may be empty; lookups skip those. A list that others
// share, such as a store's, is a Ref<const DataVect>.
class DataVect : public Object {
public:
    // Makes a list of so many empty slots.
    explicit DataVect(qsizetype nLength = 0) : _vectData(nLength) {}

    void push(const Ref<Data>& data) { _vectData.append(data); }
    bool setElement(const Ref<Data>& data, qsizetype nIndex);
    // Replaces the record that has the same type and id. Returns false if there is none.
    bool replaceElement(const Ref<Data>& dataNew);
    // Removes the record, or the one with its type and id. Without bRemoveHard it leaves an empty slot.
    bool removeElement(const Data* dataRemove, bool bRemoveHard = true);
    bool removeElementAt(qsizetype nIndex, bool bRemoveHard = true);

    Data* getElementAt(qsizetype nIndex) const;
    Data* getElement(const QString& sType) const;
    Data* getElementById(const QString& sType, qint64 id) const;
    // Returns the first record of a type whose columns have the values that oProps names, loosely compared; nullptr if
    // there is none.
    Data* getElementByProps(const QString& sType, const Value& oProps) const;
    Ref<DataVect> getElements(const QString& sType, const Value& oProps = {}) const;

    // The same lookups by the record's class in place of its type text.
    template <class Record>
    Record* getElement() const
    {
        return as<Record>(getElement(Record::DATA_ID));
    }
    template <class Record>
    Record* getElementById(qint64 id) const
    {
        return as<Record>(getElementById(Record::DATA_ID, id));
    }
    template <class Record>
    QList<Ref<Record>> getElements() const
    {
        QList<Ref<Record>> records;
        for (const Ref<Data>& data : _vectData)
            if (data && data->sType() == Record::DATA_ID)
                records.append(as<Record>(data));
        return records;
    }

    // Sorts by a column; sDir is "asc" or "desc". Records without a value there, and empty slots, come last in both
    // directions.
    void sort(const QString& sKey, const QString& sDir, bool bIsNumeric = false, bool bIgnoreCase = false);

    // Copies the list and its records, for a listener who may change them. Records of the excluded type stay shared, as
    // matches are the same objects for all; without bDeep all records do.
    Ref<DataVect> clone(bool bDeep = true, const QString& sExclType = u"match"_s) const;

    qsizetype length() const { return _vectData.size(); }
    QList<Ref<Data>>& vectData() { return _vectData; }
    const QList<Ref<Data>>& vectData() const { return _vectData; }
    void vectData(const QList<Ref<Data>>& value) { _vectData = value; }
    // Returns what the answer says of its rows, such as how many there are in all; empty for a list that is no answer.
    Value meta() const { return _meta; }
    void meta(const Value& value) { _meta = value; }
    // Whether the player has read already that the call was lost, and needs no second message.
    bool bIsTold() const { return _bIsTold; }
    void bIsTold(bool value) { _bIsTold = value; }

private:
    qsizetype indexOf(const Data* data) const;

    QList<Ref<Data>> _vectData;
    Value _meta = Value::record();
    bool _bIsTold = false;
};

// Makes a list with one new record for each row of a list.
template <class Record>
Ref<DataVect> newDataVect(const Value& rows)
{
    Ref<DataVect> vect = make<DataVect>();
    for (const Ref<Record>& record : newRecords<Record>(rows))
        vect->vectData().append(record);
    return vect;
}
