#include "core/ui/text/HtmlTextBlock.h"

#include "core/util/ColorUtils.h"

namespace {

Rgb colorOf(const QString& sValue)
{
    return sValue.startsWith(u'#') ? sValue.mid(1).toUInt(nullptr, 16) : sValue.toUInt();
}

// Reads the data of a link, such as "Object{id:terms,page:2}".
Value dataOf(QString sData)
{
    if (sData.isEmpty())
        return {};
    Value data = Value::record();
    for (const QString& sEntry : sData.remove(u"Object{"_s).remove(u'}').split(u',', Qt::SkipEmptyParts))
        data.set(sEntry.section(u':', 0, 0), sEntry.section(u':', 1));
    return data;
}

} // namespace

HtmlTextBlock::HtmlTextBlock(const TextFormat& format, const Ref<EventDispatcher>& links)
    : _outsideTags(format),
      _format(format),
      _links(links),
      _colors{format.color}
{}

std::vector<TextRun> HtmlTextBlock::runs(const QString& sText)
{
    QString sPiece;
    for (const QChar character : sText) {
        if (character == u'<')
            read(std::exchange(sPiece, {}));
        sPiece += character;
        if (character == u'>')
            read(std::exchange(sPiece, {}));
    }
    read(sPiece);
    return std::exchange(_runs, {});
}

void HtmlTextBlock::read(const QString& sPiece)
{
    if (sPiece.isEmpty() || readFormatTag(sPiece))
        return;
    // Letters of size 0 can't be laid out.
    if (_format.size <= 0)
        return;
    TextRun run = {.text = sPiece, .format = _format};
    if (sPiece == u"<br>" || sPiece == u"<br/>")
        run.text = u"\n"_s;
    if (_bInLink) {
        run.pointerListener = _links;
        run.data = _linkData;
    }
    _runs.push_back(run);
}

bool HtmlTextBlock::readFormatTag(const QString& sPiece)
{
    const auto value = [&] { return sPiece.section(u'"', 1, 1); };
    if (sPiece == u"<strong>" || sPiece == u"</strong>") {
        _format.bold = sPiece == u"<strong>";
    } else if (sPiece == u"<i>" || sPiece == u"</i>") {
        _format.italic = sPiece == u"<i>";
    } else if (sPiece.startsWith(u"<size")) {
        _format.size = value().toInt();
    } else if (sPiece.startsWith(u"</size")) {
        _format.size = _outsideTags.size;
    } else if (sPiece.startsWith(u"<color")) {
        _format.color = colorOf(value());
        _colors.push_back(_format.color);
    } else if (sPiece.startsWith(u"</color")) {
        if (_colors.size() > 1)
            _colors.pop_back();
        _format.color = _colors.back();
    } else if (sPiece.startsWith(u"<link")) {
        _bInLink = true;
        // The data begin behind the 6 characters of "<link ".
        _linkData = dataOf(sPiece.mid(6).remove(u'>'));
        _format.color = ColorUtils::COLOR_LINK;
    } else if (sPiece.startsWith(u"</link")) {
        _bInLink = false;
        _format.color = _outsideTags.color;
    } else {
        return false;
    }
    return true;
}
