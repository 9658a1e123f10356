#include "core/remoteservice/XMLRPC.h"

#include "core/config/BuildSettings.h"
#include "core/config/Config.h"

#include <QStringList>
#include <QXmlStreamReader>

namespace {

constexpr Literal API_NAME = u"phpAds";
// How deep an answer's values may lie in each other. Reading calls itself for each level.
constexpr int MostLevels = 64;

QString emptyElement(const QString& name) { return u'<' + name + u"/>"_s; }

// Returns the lines of an element with a text; the next function those of one with other elements in it.
QStringList element(const QString& name, const QString& text)
{
    QString escaped = text;
    escaped.replace(u'&', u"&amp;"_s).replace(u'<', u"&lt;"_s).replace(u'>', u"&gt;"_s);
    return {text.isEmpty() ? emptyElement(name) : u'<' + name + u'>' + escaped + u"</"_s + name + u'>'};
}

QStringList element(const QString& name, const QStringList& children)
{
    if (children.isEmpty())
        return {emptyElement(name)};
    QStringList lines = {u'<' + name + u'>'};
    for (const QString& line : children)
        lines.append(u"  "_s + line);
    lines.append(u"</"_s + name + u'>');
    return lines;
}

// Returns the lines that write a value.
QStringList written(const Value& value)
{
    QStringList children;
    switch (value.type()) {
    case Value::Type::List:
        for (const Value& item : value.items())
            children += element(u"value"_s, written(item));
        return element(u"array"_s, element(u"data"_s, children));
    case Value::Type::Record:
        for (const auto& [name, member] : value.members())
            children += element(u"member"_s, element(u"name"_s, name) + element(u"value"_s, written(member)));
        return element(u"struct"_s, children);
    case Value::Type::Integer:
    case Value::Type::Number:
        return element(value.toNumber() == value.toInt() ? u"int"_s : u"double"_s, value.toText());
    case Value::Type::Boolean:
        return element(u"boolean"_s, value.toBool() ? u"1"_s : u"0"_s);
    case Value::Type::Text:
        return element(u"string"_s, value.toText());
    default:
        // XML-RPC has no value for "none", so the word "null" is sent.
        return element(u"string"_s, u"null"_s);
    }
}

class Reader {
public:
    explicit Reader(const QString& xml) : _xml(xml) {}

    Value read()
    {
        // A document type could only bring entities of its own, and no answer has one.
        while (_xml.readNext() != QXmlStreamReader::StartElement) {
            if (_xml.atEnd() || _xml.tokenType() == QXmlStreamReader::DTD)
                return Value::record();
        }
        Value result = Value::record();
        forFirst(u"params", [&] {
            forEach(u"param", [&] {
                const Value param = firstValue();
                for (const QString& key : param.keys())
                    result.set(key, param[key]);
                for (qsizetype i = 0; i < param.size(); ++i)
                    result.set(QString::number(i), param.at(i));
            });
        });
        return _xml.hasError() ? Value::record() : result;
    }

private:
    // Reads the rest of the open element, and calls back for each child of that name. forFirst() does so for the first
    // one only.
    template <class F>
    void forEach(QStringView name, const F& read)
    {
        while (_xml.readNextStartElement()) {
            if (_xml.name() == name)
                read();
            else
                _xml.skipCurrentElement();
        }
    }
    template <class F>
    void forFirst(QStringView name, const F& read)
    {
        bool isFirst = true;
        forEach(name, [&] {
            if (std::exchange(isFirst, false))
                read();
            else
                _xml.skipCurrentElement();
        });
    }

    Value firstValue()
    {
        Value value = nullptr;
        forFirst(u"value", [&] { value = this->value(); });
        return value;
    }

    // Reads the value element that is open.
    Value value()
    {
        if (++_levels > MostLevels)
            _xml.raiseError();
        Value value = nullptr;
        if (_xml.readNextStartElement()) {
            value = typed(_xml.name().toString());
            while (_xml.readNextStartElement())
                _xml.skipCurrentElement();
        }
        --_levels;
        return value;
    }

    Value typed(const QString& type)
    {
        if (type == u"array")
            return array();
        if (type == u"struct")
            return structure();
        const Value text = _xml.readElementText(QXmlStreamReader::SkipChildElements);
        if (type == u"string")
            return text.isNone() ? u""_s : text;
        if (type == u"int")
            return text.toInt();
        if (type == u"double")
            return text.toNumber();
        return type == u"boolean" ? Value(text.toText() == u"1") : nullptr;
    }

    Value array()
    {
        Value list = Value::list();
        forFirst(u"data", [&] { forEach(u"value", [&] { list.append(value()); }); });
        return list;
    }

    Value structure()
    {
        Value record = Value::record();
        forEach(u"member", [&] {
            QString name;
            Value member = nullptr;
            while (_xml.readNextStartElement()) {
                if (_xml.name() == u"name" && name.isNull())
                    name = _xml.readElementText(QXmlStreamReader::SkipChildElements);
                else if (_xml.name() == u"value" && member.isNone())
                    member = value();
                else
                    _xml.skipCurrentElement();
            }
            record.set(name, member);
        });
        return record;
    }

    QXmlStreamReader _xml;
    int _levels = 0;
};

} // namespace

// Completes an address without a host by that of the game host: the local one serves ads as well, at whatever address
// it has.
QString XMLRPC::address()
{
    const QString& sHost = BuildSettings::current().adHost;
    return sHost.isEmpty() || sHost.contains(u"://"_s) ? sHost : Config::GAME_HOST() + sHost;
}

QString XMLRPC::createXML(const QString& sCommand, const QList<Value>& aParams)
{
    QStringList params;
    for (const Value& param : aParams)
        params += element(u"param"_s, element(u"value"_s, written(param)));
    return element(u"methodCall"_s,
                   element(u"methodName"_s, API_NAME + (u'.' + sCommand)) + element(u"params"_s, params))
        .join(u'\n');
}

Value XMLRPC::parseXML(const QString& sXml) { return Reader(sXml).read(); }
