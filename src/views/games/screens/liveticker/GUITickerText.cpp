#include "views/games/screens/liveticker/GUITickerText.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/match/MatchEventParserEvent.h"
#include "game/rules/UtilsAssets.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

namespace {

using Play = MatchEventParserEvent;

constexpr double Margin = 16, Gap = 6, IconSize = 16, MarkWidth = 3;
constexpr Rgb TextColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;

// Whether the scene is the event's last one, which tells how the event ends.
bool isLastScene(const Data_matchevent& event, const Data_v_match_snipobject& snippet)
{
    return !event.vDataSnippets.isEmpty() && event.vDataSnippets.last() == &snippet;
}

// Returns the icon for what a footballer did or suffered; an empty path for all other events.
QString iconOf(const Data_matchevent& event)
{
    static const QStringList Known = {u"goal"_s, u"ycard"_s, u"rcard"_s, u"yrcard"_s, u"injury"_s, u"exchange"_s};
    return Known.contains(event.sEventType) ? UtilsAssets::getLiveTickerIconPath(event.sEventType) : QString();
}

} // namespace

GUITickerText::GUITickerText(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUITickerText::build()
{
    clear();
    for (const Literal& sType :
         {LivetickerMessage::MATCH_DATA_REQUESTED_EVENT, LivetickerMessage::MATCH_DATA_READY_EVENT})
        _ticker->addEventListener(sType, {this, &GUITickerText::clear});
    _ticker->addEventListener(Play::LIVE_TICKER_NEW_CAPTION, {this, &GUITickerText::onCaption});
    _ticker->addEventListener(Play::LIVE_TICKER_NEW_MINUTE, {this, &GUITickerText::onMinute});
    _ticker->addEventListener(Play::LIVE_TICKER_NEW_SNIPPET, {this, &GUITickerText::onSnippet});
    _ticker->addEventListener(Play::LIVE_TICKER_NEW_INFO, {this, &GUITickerText::onInfo});
    _ticker->addEventListener(Play::LIVE_TICKER_NEW_INFO_TABLE, {this, &GUITickerText::onInfoTable});
    _ticker->addEventListener(Play::LIVE_TICKER_SPACE, {this, &GUITickerText::onSpace});
    _ticker->addEventListener(Play::LIVE_TICKER_REPORTER_IN_TRAFFIC, {this, &GUITickerText::onReporterInTraffic});
}

void GUITickerText::clear()
{
    if (const Ref<GUIElement> old = std::exchange(_lines, make<GUIElement>(this)))
        old->destroy();
    _nNextY = 0;
    _minutes.clear();
}

double GUITickerText::getMinutePosY(int nMinute) const
{
    const auto after = _minutes.upper_bound(nMinute);
    return after == _minutes.begin() ? 0 : -(y() + std::prev(after)->second);
}

// Adds a text. The line's mark and icon, if it has them, stand between the text and the edge of its side. Markup is not
// read, since managers have chosen the names in the text.
void GUITickerText::add(const QString& sText, const Line& line)
{
    // Texts of one side leave the rest of the width free at the other one.
    constexpr double Share = 0.72;
    const bool bIsCentered = line.sAlign == GUI_Enum_Alignment::CENTER;
    const bool bIsRight = line.sAlign == GUI_Enum_Alignment::RIGHT;
    const double nInset = Margin + (line.nMark ? MarkWidth + Gap : 0) + (line.sIcon.isEmpty() ? 0 : IconSize + Gap);
    const double w = bIsCentered ? _width - 2 * Margin : Share * _width - nInset;

    const auto xFromEdge = [&](double nFromEdge, double nSize) {
        return bIsRight ? _width - nFromEdge - nSize : nFromEdge;
    };
    // Centred texts have neither mark nor icon, and begin at the margin.
    const auto text = makeText(_lines, {xFromEdge(nInset, w), _nNextY, w},
                               colorText(line.nColor).bold(line.bBold).wrapped().align(line.sAlign));
    text->setText(sText);
    const double h = text->height();
    if (line.nMark) {
        const Ref<Shape> mark = ShapePool::getShape(_lines);
        Pen(mark).drawRect(xFromEdge(Margin, MarkWidth), _nNextY - 1, MarkWidth, std::max(h, 10.0) + 4, *line.nMark);
    }
    if (!line.sIcon.isEmpty()) {
        const auto icon = make<GUIImage>(_lines);
        icon->styleGUIImage()->bImageCentered = true;
        icon->styleGUIImage()->nTimeFadeIn = 0;
        icon->bBitmapDataCaching(true);
        icon->setSize(IconSize, IconSize);
        icon->move(xFromEdge(nInset - IconSize - Gap, IconSize), _nNextY - 3, Rounded);
        icon->loadImage(line.sIcon);
    }
    _nNextY += h + Gap;
}

void GUITickerText::addRule()
{
    const Ref<Shape> rule = ShapePool::getShape(_lines);
    Pen(rule).drawRect(Margin, _nNextY, _width - 2 * Margin, 1, UtilsColor::COLOR_CONTAINER_LINE);
    _nNextY += Gap + 4;
}

void GUITickerText::keepMinute(const MatchEventParserEvent& event)
{
    _minutes.emplace(event.oData.matchEvent->nPlayTime, _nNextY);
}

void GUITickerText::onCaption(const MatchEventParserEvent& event)
{
    keepMinute(event);
    add(event.oData.matchEvent->sCaption,
        {.sAlign = GUI_Enum_Alignment::CENTER, .nColor = UtilsColor::COLOR_KQ_GREEN, .bBold = true});
}

void GUITickerText::onMinute(const MatchEventParserEvent& event)
{
    keepMinute(event);
    if (event.oData.addLine)
        addRule();
    add(GLocale::getLang(u"label_numberminute"_s, Value::record({{u"min"_s, event.oData.matchEvent->nPlayTime}})),
        {.sAlign = GUI_Enum_Alignment::CENTER, .nColor = UtilsColor::COLOR_GRAY_MIDDLE, .bBold = true});
}

void GUITickerText::onSnippet(const MatchEventParserEvent& event)
{
    keepMinute(event);
    const Data_v_match_snipobject& snippet = *event.oData.snippet;
    // What belongs to neither side, such as the referee's words, stands in the middle. Only nRawSide tells that, since
    // nSide is 0 for it, as for the home side.
    if (snippet.nRawSide == 0)
        return add(snippet.sSnip, {.sAlign = GUI_Enum_Alignment::CENTER, .nColor = TextColor});
    const Data_matchevent& matchEvent = *event.oData.matchEvent;
    const bool bHome = snippet.nSide == 0, bIsLast = isLastScene(matchEvent, snippet);
    add(snippet.sSnip, {.sAlign = bHome ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT,
                        .nColor = TextColor,
                        .bBold = bIsLast && matchEvent.sEventType.startsWith(u"goal"),
                        .sIcon = bIsLast ? iconOf(matchEvent) : QString(),
                        .nMark = bHome ? UtilsColor::COLOR_HOME_TEAM_BLUE : UtilsColor::COLOR_AWAY_TEAM_RED});
}

// Tells the information for which the language file has a text, and leaves out all other kinds.
void GUITickerText::onInfo(const MatchEventParserEvent& event)
{
    const Value& infos = event.oData.matchEvent->oInfo;
    const QString sText = GLocale::getLang(
        u"text_tickerinfo_"_s + infos[u"info1"_s].toText(),
        Value::record({{u"0"_s, infos[u"info2"_s]}, {u"1"_s, infos[u"info3"_s]}, {u"2"_s, infos[u"info4"_s]}}));
    if (!sText.startsWith(GLocale::SEPARATOR_NOT_FOUND.text()))
        add(sText, {.sAlign = GUI_Enum_Alignment::CENTER, .nColor = TextColor});
}

// Adds lines with the values of both sides. The text before says what they are.
void GUITickerText::onInfoTable(const MatchEventParserEvent& event)
{
    for (const Value& row : event.oData.matchEvent->aInfoTable.items()) {
        // A dash and both values share the line that begins at y.
        const double y = _nNextY;
        add(u"-"_s, {.sAlign = GUI_Enum_Alignment::CENTER, .nColor = TextColor});
        const double nNext = _nNextY;
        const Value values = row[u"values"_s];
        for (const int nSide : {0, 1}) {
            _nNextY = y;
            add(values.at(nSide).toText(), {.sAlign = nSide == 0 ? GUI_Enum_Alignment::LEFT : GUI_Enum_Alignment::RIGHT,
                                            .nColor = TextColor,
                                            .bBold = true});
        }
        _nNextY = nNext;
    }
}

void GUITickerText::onSpace() { _nNextY += Gap; }

// Says that there is nothing to tell yet: the reporter is stuck in traffic.
void GUITickerText::onReporterInTraffic()
{
    clear();
    add(GLocale::getLang(u"text_reporter_in_traffic"_s),
        {.sAlign = GUI_Enum_Alignment::CENTER, .nColor = UtilsColor::COLOR_GRAY_MIDDLE});
}
