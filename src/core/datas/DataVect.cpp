#include "core/datas/DataVect.h"

bool DataVect::setElement(const Ref<Data>& data, qsizetype nIndex)
{
    if (nIndex < 0 || nIndex >= length())
        return false;
    _vectData[nIndex] = data;
    return true;
}

bool DataVect::replaceElement(const Ref<Data>& dataNew) { return setElement(dataNew, indexOf(dataNew)); }

bool DataVect::removeElement(const Data* dataRemove, bool bRemoveHard)
{
    return removeElementAt(indexOf(dataRemove), bRemoveHard);
}

bool DataVect::removeElementAt(qsizetype nIndex, bool bRemoveHard)
{
    if (nIndex < 0 || nIndex >= length())
        return false;
    if (bRemoveHard)
        _vectData.removeAt(nIndex);
    else
        _vectData[nIndex] = nullptr;
    return true;
}

qsizetype DataVect::indexOf(const Data* data) const
{
    // Looks for the object itself first, because several records may have no id.
    if (const qsizetype place = _vectData.indexOf(data); data && place >= 0)
        return place;
    for (qsizetype i = 0; data && i < length(); ++i)
        if (const Data* other = _vectData[i]; other && other->sType() == data->sType() && other->id() == data->id())
            return i;
    return -1;
}

Data* DataVect::getElementAt(qsizetype nIndex) const
{
    return nIndex >= 0 && nIndex < length() ? _vectData[nIndex].get() : nullptr;
}

Data* DataVect::getElement(const QString& sType) const { return getElementByProps(sType, {}); }

Data* DataVect::getElementById(const QString& sType, qint64 id) const
{
    for (const Ref<Data>& data : _vectData)
        if (data && data->sType() == sType && data->id() == id)
            return data;
    return nullptr;
}

static bool matches(const Data* data, const QString& sType, const Value& oProps)
{
    if (!data || data->sType() != sType)
        return false;
    for (const auto& [name, value] : oProps.members())
        if (!looselyEqual(data->get(name), value))
            return false;
    return true;
}

Data* DataVect::getElementByProps(const QString& sType, const Value& oProps) const
{
    for (const Ref<Data>& data : _vectData)
        if (matches(data, sType, oProps))
            return data;
    return nullptr;
}

Ref<DataVect> DataVect::getElements(const QString& sType, const Value& oProps) const
{
    Ref<DataVect> found = make<DataVect>();
    std::copy_if(_vectData.begin(), _vectData.end(), std::back_inserter(found->_vectData),
                 [&](const Ref<Data>& data) { return matches(data, sType, oProps); });
    return found;
}

void DataVect::sort(const QString& sKey, const QString& sDir, bool bIsNumeric, bool bIgnoreCase)
{
    struct Row {
        Ref<Data> data;
        double number;
        QString text;
    };
    std::vector<Row> rows, rest;
    for (const Ref<Data>& data : _vectData) {
        const Value value = data ? data->get(sKey) : Value();
        Row row{data, bIsNumeric ? value.toNumber() : 0, bIsNumeric ? QString() : value.toText()};
        const bool isMissing = value.isNone() || std::isnan(row.number);
        (isMissing ? rest : rows).push_back(std::move(row));
    }

    const Qt::CaseSensitivity letters = bIgnoreCase ? Qt::CaseInsensitive : Qt::CaseSensitive;
    const auto isBefore = [&](const Row& a, const Row& b) {
        return bIsNumeric ? a.number < b.number : a.text.compare(b.text, letters) < 0;
    };
    const bool isDescending = sDir.compare(u"desc", Qt::CaseInsensitive) == 0;
    std::stable_sort(rows.begin(), rows.end(),
                     [&](const Row& a, const Row& b) { return isDescending ? isBefore(b, a) : isBefore(a, b); });

    QList<Ref<Data>> sorted;
    for (const std::vector<Row>& part : {rows, rest})
        for (const Row& row : part)
            sorted.append(row.data);
    _vectData = sorted;
}

Ref<DataVect> DataVect::clone(bool bDeep, const QString& sExclType) const
{
    Ref<DataVect> copy = make<DataVect>();
    copy->_meta = _meta.copyOfMembers();
    copy->_bIsTold = _bIsTold;
    for (const Ref<Data>& data : _vectData)
        copy->_vectData.append(data && bDeep && data->sType() != sExclType ? data->copyForListener() : data);
    return copy;
}
