#include "views/games/elements/lineup/GUIMatchInfluences.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/SpritePool.h"
#include "core/ui/container/GUIValueContainer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/rules/LineUp.h"
#include "game/rules/UtilsFormation.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "runtime/text/Language.h"
#include "views/games/elements/lineup/GUIMatchFormationField.h"

namespace {

// Separator is where the line between both halves stands, as a share of the width.
constexpr double BoxSize = 18, Left = 4, Separator = 0.46, Gap = 10;
constexpr int Zones = 9;

} // namespace

GUIMatchInfluences::GUIMatchInfluences(Sprite* spParent, const Ref<GUIMatchFormationField>& field)
    : GUIElement(spParent),
      _field(field)
{}

void GUIMatchInfluences::build()
{
    Pen(getContent()).drawEmbossLine(Separator * _width, 0, Separator * _width, _height, Pen::Vertical);
    buildBeforeMatch();
    buildAfterMatch();
}

void GUIMatchInfluences::buildBeforeMatch()
{
    constexpr double Row = 24, EffortHeight = 28;
    const double xEffort = Separator * _width + Gap, nEffort = _width - xEffort;
    _spBeforeMatch = SpritePool::getSprite(getContent());
    makeText(_spBeforeMatch, {Left, 0, Separator * _width - Left}, greyText().bold(), u"label_showinfluences"_s);
    _chkCoach = makeBox(_spBeforeMatch, Row, u"label_trainer"_s);
    _chkTactic = makeBox(_spBeforeMatch, 2 * Row + 4, u"label_tactic"_s);

    makeText(_spBeforeMatch, {xEffort, 0, nEffort}, greyText().bold(), u"label_effort_colon"_s);
    const auto box = make<GUIValueContainer>(_spBeforeMatch);
    box->setSize(nEffort, EffortHeight);
    box->move(xEffort, Row);
    _txtEffort = makeText(box->getContainer(), {0, 0, nEffort, EffortHeight}, greyText().bold().center());
}

void GUIMatchInfluences::buildAfterMatch()
{
    const double nRow = _height / 2, x = Separator * _width + Gap;
    _spAfterMatch = SpritePool::getSprite(getContent());
    _chkStrengthConditions = makeBox(_spAfterMatch, (nRow - BoxSize) / 2, u"label_quadrants"_s);
    _chkRating = makeBox(_spAfterMatch, nRow + (nRow - BoxSize) / 2, u"label_rating"_s);
    double y = 0;
    for (const Literal& sLocaId : {Literal(u"text_quadrants"), Literal(u"text_playerrating")}) {
        const auto text = makeText(_spAfterMatch, {.w = _width - x}, noteText(), sLocaId);
        text->move(x, y + (nRow - text->textHeight()) / 2, Rounded);
        y += nRow;
    }
}

Ref<GUICheckBox> GUIMatchInfluences::makeBox(KQSprite* parent, double y, const QString& sLocaId)
{
    const Ref<GUICheckBox> box = make<GUI_KQ_CheckBox>(parent);
    box->setSize(BoxSize, BoxSize);
    box->setLocaLabel(sLocaId);
    box->move(Left, y, Rounded);
    box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMatchInfluences::onTick});
    return box;
}

void GUIMatchInfluences::setData(const MatchSide& side)
{
    _side = side;
    _spBeforeMatch->visible(!side.bIsOver());
    _spAfterMatch->visible(side.bIsOver());
    _txtEffort->setText(
        side.formation ? Language::capitals(UtilsFormation::getEffortLabel(int(side.formation->engagement))) : u"-"_s);
    showFigures();
}

bool GUIMatchInfluences::bRatingSelected() const { return _chkRating->bIsSelected(); }
bool GUIMatchInfluences::bStrengthConditionsSelected() const { return _chkStrengthConditions->bIsSelected(); }

void GUIMatchInfluences::synchCheckboxes(bool bSetRating, bool bSetStrengthConditions)
{
    _chkRating->select(bSetRating);
    _chkStrengthConditions->select(bSetStrengthConditions);
    if (_side.match)
        showFigures();
}

void GUIMatchInfluences::onTick()
{
    showFigures();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIMatchInfluences::showFigures()
{
    const bool bIsOver = _side.bIsOver();
    _field->showRatings(bIsOver && bRatingSelected());
    _field->field()->imgQuadrantLines()->bIsVisible(!bIsOver);
    if (bIsOver)
        return showShares();
    _field->field()->showInfluenceColors(false);
    showInfluences();
}

// Shows by how much coach and tactic change the side, if their boxes are ticked. The team's effort has no box: it
// counts with either of them.
void GUIMatchInfluences::showInfluences()
{
    const LineUp::Influences influences = {
        .bCoach = _chkCoach->bIsSelected(), .bTactic = _chkTactic->bIsSelected(), .bEffort = true};
    const bool bShow = _side.formation && _side.influences && (influences.bCoach || influences.bTactic);
    _field->field()->showInfluences(
        bShow, bShow ? LineUp::zoneInfluences(*_side.formation, *_side.influences, influences) : QList<double>());
}

// Shows the side's share of play in each ninth of the pitch, as a colour and as a figure. The server tells the home
// side's shares, as spqr_1 to spqr_9, and counts the ninths from its goal. The away side has the rest of each share,
// and sees the pitch from the other end.
void GUIMatchInfluences::showShares()
{
    QList<int> colors;
    QStringList shares;
    for (int nZone = 1; nZone <= Zones; ++nZone) {
        const int nFromHomeGoal = _side.bIsHome ? nZone : Zones + 1 - nZone;
        const int nHomeShare = _side.match->get(u"spqr_%1"_s.arg(nFromHomeGoal)).toInt();
        const int nShare = _side.bIsHome ? nHomeShare : 100 - nHomeShare;
        // Colours go from 0, red, to 10, green.
        colors.append(int(std::floor(nShare / 10.0 + 0.5)));
        shares.append(QString::number(nShare) + u'%');
    }
    _field->field()->showInfluenceColors(true, colors);
    _field->field()->showInfluences(bStrengthConditionsSelected(), shares);
}
