#include "elements/league/GUIInfoMatchDay.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/gateway/LeagueId.h"
#include "game/records/DataMatch.h"
#include "game/rules/MatchLinks.h"

static constexpr bool Bold = true;
static constexpr Rgb Ground = 0xF6F6F6, GroundOfNext = 0xE3E9B8;
static constexpr double HeaderHeight = 24, RowHeight = 22, Margin = 8, ResultWidth = 56;

void GUIInfoMatchDay::init()
{
    GUI_KQ_Content::init();
    _height = HeaderHeight + Matches * RowHeight + Margin / 2;
    styleGUI_KQ_Content()->colorGradDescrBG = {{Ground}, {1}, {0}};
}

void GUIInfoMatchDay::bIsActive(bool bIsActive)
{
    styleGUI_KQ_Content()->colorGradDescrBG = {{bIsActive ? GroundOfNext : Ground}, {1}, {0}};
    redrawBackground();
}

static Ref<GUIText> addText(KQSprite* parent, const QString& sText, double x, double y, double w, const QString& sAlign,
                            bool bBold)
{
    const auto text = makeText(parent, {.w = w}, greyText().small().bold(bBold).align(sAlign));
    text->setText(sText);
    text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    text->move(x, y);
    return text;
}

void GUIInfoMatchDay::setData(int nNumber, const QList<Ref<Data_v_match_master>>& matches, const LeagueId& league)
{
    giveBack(_spTexts);
    _spTexts = SpritePool::getSprite(getContainer());
    // New texts lie above _links, which needs the taps.
    _spTexts->mouseEnabled(false);
    _spTexts->mouseChildren(false);
    const double yTitle = GUIText::calcTextCenteredY(HeaderHeight, StyleGUIText::STD_S);
    addText(_spTexts, GLocale::getLang(u"label_matchday_number"_s, Value::record({{u"0"_s, nNumber}})), Margin, yTitle,
            _width / 2, GUI_Enum_Alignment::LEFT, Bold);
    if (!matches.isEmpty())
        addText(_spTexts, Conversion::stampToDateString(matches.first()->gmt_time), _width / 2, yTitle,
                _width / 2 - Margin, GUI_Enum_Alignment::RIGHT, !Bold);
    for (int i = 0; i < matches.size(); ++i)
        addMatch(*matches[i], HeaderHeight + i * RowHeight,
                 league.isOwnClub(matches[i]->club_1_id) || league.isOwnClub(matches[i]->club_2_id));
    _matches = matches;
    if (_links)
        return;
    _links = make<GUIClickLayer>(getContainer());
    _links->setSize(_width, _height);
    _links->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIInfoMatchDay::onTap});
}

void GUIInfoMatchDay::addMatch(const Data_v_match_master& match, double y, bool bOwn)
{
    Pen pen(_spTexts);
    pen.drawRect(Margin, y, _width - 2 * Margin, 1, UtilsColor::COLOR_CONTAINER_LINE);
    const double nClubWidth = (_width - 2 * Margin - ResultWidth) / 2,
                 yText = y + GUIText::calcTextCenteredY(RowHeight, StyleGUIText::STD_S);
    addText(_spTexts, match.club_1_name, Margin, yText, nClubWidth, GUI_Enum_Alignment::LEFT, bOwn);
    addText(_spTexts,
            match.played ? u"%1 : %2"_s.arg(match.goals_1).arg(match.goals_2)
                         : Conversion::stampToTimeString(match.gmt_time),
            Margin + nClubWidth, yText, ResultWidth, GUI_Enum_Alignment::CENTER, Bold);
    addText(_spTexts, match.club_2_name, Margin + nClubWidth + ResultWidth, yText, nClubWidth,
            GUI_Enum_Alignment::RIGHT, bOwn);
}

void GUIInfoMatchDay::onTap()
{
    const QPointF place = getContainer()->mousePosition();
    const int nRow = int(std::floor((place.y() - HeaderHeight) / RowHeight));
    const double xFromMiddle = place.x() - _width / 2;
    // Youth matches have a record class of their own, which doesn't say in which databases the clubs are.
    if (const Ref<Data_match> match = as<Data_match>(_matches.value(nRow)))
        MatchLinks::openAt(*match, xFromMiddle, ResultWidth);
}
