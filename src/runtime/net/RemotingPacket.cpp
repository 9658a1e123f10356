#include "runtime/net/RemotingPacket.h"

#include "runtime/value/Amf3.h"
#include "runtime/value/ByteReader.h"

namespace {

// The envelope and the outermost values are in the older encoding, which hands over to AMF 3 by a marker.
enum Marker : quint8 {
    Number = 0,
    Boolean = 1,
    Text = 2,
    Record = 3,
    Null = 5,
    Undefined = 6,
    NamedArray = 8,
    EndOfRecord = 9,
    Array = 10,
    Date = 11,
    LongText = 12,
    Xml = 15,
    TypedRecord = 16,
    Amf3 = 17,
};

// The number with which packets begin that may hold AMF 3. Those in the older encoding only begin with 0.
constexpr quint16 Version = 3;

class PacketWriter {
public:
    void header(const QString& name, const Value& value)
    {
        text(name);
        // Says that a receiver may skip the header if it does not know it.
        number<quint8>(0);
        sized([&] {
            Amf3Writer writer(bytes);
            amf3(writer, value);
        });
    }

    void message(const RemotingPacket::Message& message)
    {
        text(message.target);
        text(message.response);
        sized([&] {
            Amf3Writer writer(bytes);
            // Writes a list in the older encoding: servers spread only such a list over a method's arguments.
            // It has no place for named members.
            if (!message.body.isList() || !message.body.members().isEmpty())
                return amf3(writer, message.body);
            number<quint8>(Array);
            number(quint32(message.body.size()));
            for (const Value& item : message.body.items())
                amf3(writer, item);
        });
    }

    template <class T>
    void number(T value)
    {
        value = qToBigEndian(value);
        bytes.append(reinterpret_cast<const char*>(&value), sizeof(value));
    }

    QByteArray bytes;

private:
    void amf3(Amf3Writer& writer, const Value& value)
    {
        number<quint8>(Amf3);
        writer.write(value);
    }

    void text(const QString& text)
    {
        const QByteArray utf8 = text.toUtf8().left(0xffff);
        number(quint16(utf8.size()));
        bytes.append(utf8);
    }

    // Writes something, and before it the number of its bytes.
    template <class F>
    void sized(F&& write)
    {
        const qsizetype place = bytes.size();
        number<quint32>(0);
        write();
        qToBigEndian(quint32(bytes.size() - place - 4), bytes.data() + place);
    }
};

class PacketReader {
public:
    explicit PacketReader(const QByteArray& bytes) : _in(bytes) {}

    RemotingPacket read()
    {
        const auto version = _in.number<quint16>();
        if (version != 0 && version != Version)
            throw BadInput();
        RemotingPacket packet;
        for (int left = _in.number<quint16>(); left > 0; --left) {
            const QString name = text();
            // Skips whether the header must be understood.
            _in.byte();
            packet.headers.set(name, body());
        }
        for (int left = _in.number<quint16>(); left > 0; --left) {
            const QString target = text();
            const QString response = text();
            packet.messages.push_back({target, response, body()});
        }
        return packet;
    }

    qsizetype left() const { return _in.left(); }

private:
    // Reads a body. Its size is not needed, and many writers leave it out. Each body gets a reader of its own, since
    // values can refer only to earlier ones of the same body.
    Value body()
    {
        _in.number<quint32>();
        Amf3Reader amf3(_in);
        return readValue(amf3);
    }

    Value readValue(Amf3Reader& amf3)
    {
        switch (_in.byte()) {
        case Number:
            return _in.number<double>();
        case Boolean:
            return _in.byte() != 0;
        case Text:
            return text();
        case TypedRecord:
            // Skips the name of the class.
            text();
            [[fallthrough]];
        case Record:
            return members(Value::record(), amf3);
        case Null:
            return nullptr;
        case Undefined:
            return Value();
        case NamedArray:
            // Skips the number of members, since a mark tells their end.
            _in.number<quint32>();
            return members(Value::list(), amf3);
        case Array:
            return array(amf3);
        case Date: {
            const Value date = Value::date(_in.number<double>());
            // Skips the time zone, which is always 0.
            _in.number<quint16>();
            return date;
        }
        case LongText:
        case Xml:
            return QString::fromUtf8(_in.bytes(_in.number<quint32>()));
        case Amf3:
            return amf3.read();
        default:
            throw BadInput();
        }
    }

    // Adds the members that follow to a record or list, and returns it.
    Value members(Value container, Amf3Reader& amf3)
    {
        // Refuses a packet whose records and lists lie too deep in each other.
        const ByteReader::Level level(_in);
        for (QString name = text(); !name.isEmpty(); name = text())
            container.set(name, readValue(amf3));
        if (_in.byte() != EndOfRecord)
            throw BadInput();
        return container;
    }

    Value array(Amf3Reader& amf3)
    {
        const ByteReader::Level level(_in);
        QList<Value> items;
        for (quint32 left = _in.number<quint32>(); left > 0; --left)
            items.append(readValue(amf3));
        return Value::list(std::move(items));
    }

    QString text() { return QString::fromUtf8(_in.bytes(_in.number<quint16>())); }

    ByteReader _in;
};

} // namespace

QByteArray RemotingPacket::encoded() const
{
    PacketWriter writer;
    writer.number(Version);
    writer.number(quint16(headers.members().size()));
    for (const auto& [name, value] : headers.members())
        writer.header(name, value);
    writer.number(quint16(messages.size()));
    for (const Message& message : messages)
        writer.message(message);
    return std::move(writer.bytes);
}

std::optional<RemotingPacket> RemotingPacket::decoded(const QByteArray& bytes, Flaw* flaw)
{
    PacketReader reader(bytes);
    try {
        return reader.read();
    } catch (const BadInput& bad) {
        if (flaw)
            *flaw = {.understood = bytes.size() - reader.left(), .endsEarly = bad.endsEarly};
        return std::nullopt;
    }
}
