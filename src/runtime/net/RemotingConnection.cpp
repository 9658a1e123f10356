#include "runtime/net/RemotingConnection.h"

#include "runtime/base/Error.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/net/RemotingPacket.h"
#include "runtime/net/ServerLog.h"
#include "runtime/text/PhoneLanguage.h"

#include <QCoreApplication>

namespace {

// Returns what the header Accept-Language says: the player's language, or else English, or else any.
QString wantedLanguages()
{
    QString language = PhoneLanguage::spoken->isEmpty() ? PhoneLanguage::code() : *PhoneLanguage::spoken;
    language.replace(u'_', u'-');
    return language + (language.startsWith(u"en") ? u",*"_s : u",en,*"_s);
}

} // namespace

// The calls of one turn: what they send, and who waits for their answers.
class RemotingConnection::Exchange : public Object {
public:
    Callback<> add(const QString& method, const Value& arguments, const RemotingListeners& listeners)
    {
        const std::size_t place = _calls.size();
        _calls.push_back(listeners);
        // The call's name is its second argument: the first one is the signature.
        _names.append(method.section(u'.', -1) + u' ' + arguments.at(1).toText());
        _packet.messages.push_back({method, u'/' + QString::number(_calls.size()), arguments});
        return {this, [this, place] { giveUp(place); }};
    }

    void send(const QString& url, const Value& headers)
    {
        _packet.headers = headers;
        const HttpBody body{"application/x-amf", std::exchange(_packet, {}).encoded()};
        // Keeps the exchange alive until the answer is there, since nobody else holds it.
        const Ref<Exchange> self = this;
        _transfer =
            HttpTransfer::post(url, body,
                               {.onDone = {this, [self](const HttpAnswer& answer) { self->onAnswer(answer); }},
                                .onFailure = {this, [self](const HttpAnswer& answer) { self->onFailure(answer); }}},
                               Value::record({{u"Accept-Language"_s, wantedLanguages()}}));
    }

private:
    void giveUp(std::size_t place)
    {
        // Keeps this exchange until the end of the function: a transfer that is stopped drops its listeners, and they
        // may be the last that hold it.
        const Ref<Exchange> self = this;
        // If an answer comes all the same, it goes to these empty listeners.
        _calls[place] = {};
        const auto isAwaited = [](const RemotingListeners& call) { return call.onResult || call.onFailure; };
        if (_transfer && std::ranges::none_of(_calls, isAwaited))
            _transfer->stop();
    }

    void onAnswer(const HttpAnswer& answer)
    {
        RemotingPacket::Flaw flaw;
        const std::optional<RemotingPacket> packet = RemotingPacket::decoded(answer.body, &flaw);
        // The line has broken on the way, and the network has taken that for the end.
        if (flaw.endsEarly && !answer.isSurelyWhole)
            return onFailure({.hasLeft = true});
        if (packet) {
            for (const RemotingPacket::Message& message : packet->messages)
                handOver(message);
        } else {
            ServerLog::tell(
                u"%1: the answer is no AMF packet; of %2 bytes, %3 could be read"_s.arg(_names.join(u", "_s))
                    .arg(answer.body.size())
                    .arg(flaw.understood));
        }
        // Tells the calls that are left over: they have got no answer, or none that can be read.
        const Value fault = Value::record({{u"description"_s, u"The answer cannot be read."}});
        for (std::size_t place = 0; place < _calls.size(); ++place) {
            const RemotingListeners call = std::exchange(_calls[place], {});
            if (!call.onFault)
                continue;
            // A packet that can't be read has been logged above.
            if (packet)
                ServerLog::tell(
                    u"%1: the packet has no answer to \"/%2\""_s.arg(_names[qsizetype(place)]).arg(place + 1));
            guard([&] { call.onFault(fault); });
        }
    }

    void onFailure(const HttpAnswer& answer)
    {
        const QString text = answer.status ? u"HTTP: Status %1"_s.arg(answer.status) : u"HTTP: Failed"_s;
        for (RemotingListeners& call : _calls)
            guard([&] { std::exchange(call, {}).onFailure(text, answer.hasLeft); });
    }

    // Hands an answer over to its call: "/2/onResult" answers the second one.
    void handOver(const RemotingPacket::Message& message)
    {
        const QString number = message.target.section(u'/', 1, 1);
        // Without a valid number the place is far beyond the last call.
        const std::size_t place = number.toUInt() - std::size_t(1);
        if (place >= _calls.size())
            return;
        const RemotingListeners call = std::exchange(_calls[place], {});
        const bool isResult = message.target.endsWith(u"/onResult");
        if (!isResult)
            ServerLog::tell(u"%1 is answered by \"%2\" in place of \"/%3/onResult\". %4"_s.arg(
                _names[qsizetype(place)], message.target, number, message.body[u"description"_s].toText()));
        guard([&] { (isResult ? call.onResult : call.onFault)(message.body); });
    }

    RemotingPacket _packet;
    std::vector<RemotingListeners> _calls;
    // The names of the calls, for the log.
    QStringList _names;
    Ref<HttpTransfer> _transfer;
};

Callback<> RemotingConnection::call(const QString& method, const QList<Value>& arguments,
                                    const RemotingListeners& listeners)
{
    if (!_next) {
        _next = make<Exchange>();
        const Ref<RemotingConnection> self = this;
        QMetaObject::invokeMethod(
            QCoreApplication::instance(),
            [self] { std::exchange(self->_next, nullptr)->send(self->_url, self->_headers); }, Qt::QueuedConnection);
    }
    // Copies the arguments, since the caller may change the list later.
    return _next->add(method, Value::list(arguments).deepCopy(), listeners);
}
