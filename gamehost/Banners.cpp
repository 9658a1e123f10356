#include "gamehost/Banners.h"

#include <QRegularExpression>

HttpReply bannerFor(const QByteArray& call)
{
    constexpr const char* OnlyBanner = "5";
    static const QRegularExpression wanted(u"bannerid:(\\d+)"_s);
    const QByteArray id = wanted.match(QString::fromUtf8(call)).captured(1).toLatin1();
    const auto member = [](const QByteArray& name, const QByteArray& value) {
        return "<member><name>" + name + "</name><value>" + value + "</value></member>";
    };
    const auto text = [](const QByteArray& value) { return "<string>" + value + "</string>"; };
    // For any other id the record of the answer stays empty.
    QByteArray banner;
    if (id == OnlyBanner)
        banner = member("bannerid", "<int>" + id + "</int>") + member("width", "<int>240</int>") +
                 member("height", "<int>120</int>") +
                 member("aRow", "<struct>" + member("name", text("Benderbräu")) +
                                    member("filename", text("banner" + id + ".svg")) + "</struct>");
    return {200, "text/xml",
            "<?xml version=\"1.0\"?><methodResponse><params><param><value><struct>" + banner +
                "</struct></value></param></params></methodResponse>"};
}
