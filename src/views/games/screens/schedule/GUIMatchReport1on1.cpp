#include "views/games/screens/schedule/GUIMatchReport1on1.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/scoreBoard/GUIVersusScoreMatches.h"
#include "game/match/MatchObserverHandler.h"
#include "game/match/MatchTimeState.h"
#include "game/records/DataMatch.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/Ownership.h"
#include "game/rules/Torvel1on1Cups.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"

namespace {

constexpr double VersusHeight = 120, Edge = 12, Gap = 20, TrophySize = 100, RuleHeight = 25;
constexpr double PointsY = VersusHeight + TrophySize + 2 * Gap;
constexpr Rgb TextColor = 0x707070;

// Returns the style of the boxes that tell on what the managers have agreed. Nobody can tick them, but they are as
// light as the table.
Ref<StyleGUICheckBox> agreedBox()
{
    const auto style = make<StyleGUICheckBox>();
    style->nMarginIcon = 3;
    style->colorGradDescrBG = style->colorGradDescrBGDisable = {{0xFEFEFE}, {1}, {0}};
    style->colorGradDescrCheckMark = {{UtilsColor::COLOR_GRAY_MIDDLE}, {1}, {0}};
    style->lineStyleCheckMark = {0.5, UtilsColor::COLOR_GRAY_MIDDLE};
    return style;
}

// In the schedule of another club both sides can be strangers. Then the second one counts as the own club.
bool isOwnFirst(const Data_torvel_1on1& torvel1on1) { return isOwnClub(torvel1on1.club_1_id, torvel1on1.club_1_db); }

// Whether the match is a single challenge for the own club, and no round of a cup.
bool isSingle(const Data_torvel_1on1& torvel1on1)
{
    return (isOwnFirst(torvel1on1) ? torvel1on1.torvel_1on1_chain_1_id : torvel1on1.torvel_1on1_chain_2_id) == 0;
}

// Returns the own club's cup of which the match is a round; nullptr for a single challenge, and once the cup is over.
const Data_torvel_1on1_chain* ownChain(const Data_torvel_1on1& torvel1on1)
{
    if (isSingle(torvel1on1))
        return nullptr;
    return (isOwnFirst(torvel1on1) ? torvel1on1.v_active_chain_1 : torvel1on1.v_active_chain_2).get();
}

} // namespace

void GUIMatchReport1on1::build()
{
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width, _height);
    panel->setLocaTitle(u"label_matchtimeline"_s);
    _versus = make<GUIVersusScoreMatches>(panel->getContainer());
    _versus->setSize(_width, VersusHeight);
    buildTrophy(panel->getContainer());
    buildPoints(panel->getContainer());
}

void GUIMatchReport1on1::buildTrophy(KQSprite* content)
{
    constexpr double Inset = 4, Round = 4;
    const auto box = make<GUI_KQ_Content>(content);
    box->setSize(TrophySize, TrophySize);
    box->move(Edge, VersusHeight + Gap);
    const auto ground = make<GUIImage>(box->getContainer());
    ground->setSize(TrophySize, TrophySize);
    ground->loadImage(u"images/bg_reward.swf"_s);
    const Ref<Shape> corners = ShapePool::getShape(box->getContainer());
    Pen(corners).drawRoundRect(0, 0, TrophySize, TrophySize, Rounding(Round, Round, Round, Round), 0x000000);
    ground->mask(corners);
    _imgTrophy = make<GUIImage>(box->getContainer());
    _imgTrophy->styleGUIImage()->bImageCentered = true;
    _imgTrophy->setSize(TrophySize - 2 * Inset, TrophySize - 2 * Inset);
    _imgTrophy->move(Inset, Inset);

    const double x = Edge + TrophySize + 10;
    _rules = make<GUI_KQ_DataGrid>(content);
    StyleGUIDataGrid& style = *_rules->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = false;
    style.bHasOutline = true;
    style.padding.nL = Edge;
    style.nCellHeight = RuleHeight;
    _rules->setSize(_width - x - Edge, TrophySize);
    _rules->move(x, VersusHeight + Gap);
    _rules->addColumn(u"statsName"_s, 0.8, classOf<GUIDataGridCell_Text>(), {.sAlign = GUI_Enum_Alignment::LEFT});
    // Which cells this column has follows from the row, see showRules().
    _rules->addColumn(u"textOrCheck"_s, 0.2);
}

void GUIMatchReport1on1::buildPoints(KQSprite* content)
{
    constexpr double TableHeight = 120;
    constexpr int Rows = 3;
    const double w = _width - 2 * Edge;
    _possiblePoints = make<GUIInfoContainer>(content);
    _possiblePoints->styleGUIInfoContainer()->bDropShadow = false;
    _possiblePoints->styleGUIContainer()->styleGUITextTitle->sAlign = GUI_Enum_Alignment::CENTER;
    _possiblePoints->setSize(w, TableHeight);
    _possiblePoints->move(Edge, PointsY);
    _possiblePoints->setLocaTitle(u"label_previewladder"_s);
    _pointsTable = make<GUI_KQ_DataGrid>(_possiblePoints->getContainer());
    StyleGUIDataGrid& style = *_pointsTable->styleGUIDataGrid();
    style.bHeaderShown = style.bIsSelectable = false;
    style.bHasOutline = style.bHasAdditionalCellSeperatorLines = true;
    style.nCellHeight = _possiblePoints->getContainerHeight() / Rows;
    _pointsTable->setSize(w - 1, _possiblePoints->getContainerHeight());
    for (const Literal& sColumn : {Literal(u"result"), Literal(u"points")})
        _pointsTable->addColumn(sColumn, 0.5, classOf<GUIDataGridCell_TextBold>(),
                                {.sAlign = GUI_Enum_Alignment::CENTER});

    buildPointsWon(content, w);
}

void GUIMatchReport1on1::buildPointsWon(KQSprite* content, double w)
{
    constexpr double Height = 60, Round = 10, TextWidth = 100, TextHeight = 20, BelowCaption = 16;
    constexpr int NumberSize = 42;
    _spPointsWon = SpritePool::getSprite(content);
    _spPointsWon->x(Edge);
    _spPointsWon->y(PointsY);
    // The frame is open where the caption stands, in the middle of its upper edge.
    const double x = (w - TextWidth) / 2;
    Pen pen(_spPointsWon);
    pen.lineStyle(2, UtilsColor::COLOR_GRAY_DARK, 0.3);
    pen.moveTo(x + TextWidth, 0);
    pen.lineTo(w - Round, 0);
    pen.curveTo({w, Round}, {w, 0});
    pen.lineTo(w, Height - Round);
    pen.curveTo({w - Round, Height}, {w, Height});
    pen.lineTo(Round, Height);
    pen.curveTo({0, Height - Round}, {0, Height});
    pen.lineTo(0, Round);
    pen.curveTo({Round, 0}, {0, 0});
    pen.lineTo(x, 0);
    const LabelLook look = colorText(UtilsColor::COLOR_GRAY_DARK).center();
    makeText(_spPointsWon, {x, -TextHeight / 2, TextWidth, TextHeight}, look.large(), u"label_points"_s);
    _txtPointsWon = makeText(_spPointsWon, {x, TextHeight / 2 + BelowCaption, TextWidth, TextHeight},
                             look.pixels(NumberSize).vAlign(GUI_Enum_Alignment::MIDDLE));
}

void GUIMatchReport1on1::setData(const Ref<Data_match>& match, const Ref<Data_torvel_1on1>& torvel1on1)
{
    _versus->setMatch(match);
    const Data_torvel_1on1_chain* const chain = ownChain(*torvel1on1);
    const QString sTrophy = chain ? Torvel1on1Cups::trophyOf(*chain) : u"images/torvel1on1_event_reward.swf"_s;
    if (sTrophy.isEmpty())
        _imgTrophy->clear();
    else
        _imgTrophy->loadImage(sTrophy);
    showRules(*torvel1on1);
    const bool bIsOver = MatchObserverHandler::follow(match)->timeState()->isOver();
    showPoints(*torvel1on1, bIsOver);
}

void GUIMatchReport1on1::showRules(const Data_torvel_1on1& torvel1on1)
{
    _rules->removeAllRows();
    const auto addRow = [&](const CellText& name, const Value& oAgreed) {
        return _rules->addRow(Value::record({{u"statsName"_s, name}, {u"textOrCheck"_s, oAgreed}}));
    };
    const auto name = [](const QString& sLocaId) { return CellText{.sLocaId = sLocaId, .nColor = TextColor}; };
    // The column has boxes, but a text in this row. A row keeps the kind of cell that its column has when it is added.
    if (isSingle(torvel1on1)) {
        _rules->changeColumn(1, classOf<GUIDataGridCell_TextBold>(), GUI_Enum_Alignment::CENTER);
        CellText round = name(u"label_round"_s);
        round.bBold = true;
        addRow(round, u"1"_s);
    }
    _rules->changeColumn(1, classOf<GUIDataGridCell_Checkbox>(), GUI_Enum_Alignment::CENTER, agreedBox());
    const auto addBox = [&](const QString& sLocaId, qint64 nAgreed) {
        as<GUIDataGridCell_Checkbox>(addRow(name(sLocaId), nAgreed == 1)->getCellAt(1))->checkbox()->disable();
    };
    addBox(u"label_handicap"_s, torvel1on1.handicap);
    addBox(u"label_extension"_s, torvel1on1.with_overtime);
    addBox(u"label_penalty"_s, torvel1on1.with_penalty);
}

void GUIMatchReport1on1::showPoints(const Data_torvel_1on1& torvel1on1, bool bIsOver)
{
    _possiblePoints->bIsVisible(!bIsOver);
    _spPointsWon->visible(bIsOver);
    _txtPointsWon->setText(QString::number(torvel1on1.v_ladder_point_result));
    _pointsTable->removeAllRows();
    const auto add = [&](const QString& sLocaId, qint64 nPoints) {
        _pointsTable->addRow(
            Value::record({{u"result"_s, GLocale::getLang(sLocaId)}, {u"points"_s, QString::number(nPoints)}}));
    };
    add(u"label_lost"_s, torvel1on1.v_ladder_point_loss);
    add(u"label_draw"_s, torvel1on1.v_ladder_point_draw);
    add(u"label_victory"_s, torvel1on1.v_ladder_point_win);
}
