/*
 * Shows one page of a knock-out tree in two columns, the round on view at the left and what
 * follows it at the right. setData() is the one entry for new data: it stores the model, then
 * redraws titles, background, tree and buttons from it. Two tree widgets lie in the same place,
 * one for the final and one for the earlier rounds, and just one of them is visible. Arrows and
 * the centre button change nothing here themselves: they ask the model for another page, which
 * appears with the next setData().
 */
#include "views/games/elements/cups/GUICupsScheduleKOPanel.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataCareer.h"
#include "game/records/DataMatch.h"
#include "look/controls/GUIButtonRoundArrow.h"
#include "look/controls/MakeButton.h"
#include "views/games/elements/cups/GUICupsBasicDataModel.h"
#include "views/games/elements/cups/GUICupsScheduleKOHeader.h"
#include "views/games/elements/cups/GUICupsScheduleKORoundFinalMatchTree.h"
#include "views/games/elements/cups/GUICupsScheduleKORoundMatchTree.h"
#include "views/games/elements/cups/KnockOutMatch.h"

using Arrow = GUIButtonRoundArrow;
using Header = GUICupsScheduleKOHeader;

static constexpr double HeaderHeight = 80, TreeArrowSize = 30, HeaderArrowSize = 40, Margin = 10;

void GUICupsScheduleKOPanel::build()
{
    constexpr double FromEdge = 6;
    drawBackground();
    _header = make<Header>(getContent());
    _header->setSize(_width, HeaderHeight);
    buildHeaderArrow(KnockOutTree::LEFT, FromEdge);
    buildHeaderArrow(KnockOutTree::RIGHT, _width - FromEdge - HeaderArrowSize);
    buildTreeArrow(KnockOutTree::UP, (_width - TreeArrowSize) / 2);
    buildTreeArrow(KnockOutTree::DOWN, (_width - TreeArrowSize) / 2);
    buildCenterButton();

    // The tree starts at 130, below the header, a margin, the upper arrow and another margin. The
    // same room without the header is kept below it for the lower arrow.
    constexpr double yTree = HeaderHeight + TreeArrowSize + 2 * Margin;
    const auto place = [&](GUIElement* tree) {
        tree->setSize(_width - 2 * Margin, _height - yTree - TreeArrowSize - 2 * Margin);
        tree->move(Margin, yTree);
        // Both trees stay hidden until setData() knows which of them fits the page.
        tree->hide();
    };
    place(_matchTree = make<GUICupsScheduleKORoundMatchTree>(getContent()));
    place(_matchTreeFinal = make<GUICupsScheduleKORoundFinalMatchTree>(getContent()));
    // Without diagonals their places in _arrows stay null, which checkBtnState() has to allow for.
    if (!bHasDiagonals)
        return;
    buildTreeArrow(KnockOutTree::TOP_LEFT, Margin);
    buildTreeArrow(KnockOutTree::BOTTOM_LEFT, Margin);
}

// Runs again with each setData(), so it clears the old drawing first. With a width of 604 each
// column is 300 wide with a gap of 4 between them, and the right one gets another colour for the
// final.
void GUICupsScheduleKOPanel::drawBackground(bool bIsFinal)
{
    constexpr double Gap = 4, Top = HeaderHeight + Gap;
    const double nColumn = (_width - Gap) / 2;
    Pen pen(getContent());
    pen.clear();
    pen.drawRect(0, Top, nColumn, _height - Top, 0xFFFFFF);
    pen.drawRect(nColumn + Gap, Top, nColumn, _height - Top, bIsFinal ? 0xF7EDD7 : 0xF4F4F4);
}

// Stores the arrow at the index of its way. onArrow() turns that index back into the way, so an
// arrow kept elsewhere would lead in a wrong direction.
Ref<GUIButtonRoundArrow> GUICupsScheduleKOPanel::makeArrow(KnockOutTree::Way way)
{
    _arrows[way] = make<Arrow>(getContent());
    _arrows[way]->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICupsScheduleKOPanel::onArrow});
    return _arrows[way];
}

void GUICupsScheduleKOPanel::buildHeaderArrow(KnockOutTree::Way way, double x)
{
    const Ref<Arrow> arrow = makeArrow(way);
    arrow->styleGUIButton()->bDrawBG = false;
    arrow->setSize(HeaderArrowSize, HeaderArrowSize);
    arrow->setArrowDirection(way == KnockOutTree::LEFT ? Arrow::ARROW_LEFT : Arrow::ARROW_RIGHT);
    // Centred in the header: 20 above and 20 below the arrow.
    arrow->move(x, (HeaderHeight - HeaderArrowSize) / 2);
}

void GUICupsScheduleKOPanel::buildTreeArrow(KnockOutTree::Way way, double x)
{
    const Ref<Arrow> arrow = makeArrow(way);
    arrow->bAdditionalWhiteBG = true;
    arrow->nArrowColor = UtilsColor::COLOR_WHITE;
    arrow->styleGUIButton()->colorDescrBG.nColor = UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT;
    arrow->setSize(TreeArrowSize, TreeArrowSize);
    arrow->setArrowDirection(way == KnockOutTree::UP         ? Arrow::ARROW_UP
                             : way == KnockOutTree::DOWN     ? Arrow::ARROW_DOWN
                             : way == KnockOutTree::TOP_LEFT ? Arrow::ARROW_TOP_LEFT
                                                             : Arrow::ARROW_BOTTOM_LEFT);
    const bool bAbove = way == KnockOutTree::UP || way == KnockOutTree::TOP_LEFT;
    // The upper arrows start at 90, in the strip between header and tree. The lower ones end 10
    // above the panel's bottom edge.
    arrow->move(x, bAbove ? HeaderHeight + Margin : _height - Margin - TreeArrowSize);
}

void GUICupsScheduleKOPanel::buildCenterButton()
{
    // The picture shows a way across a field. Elsewhere it stands for playmaking.
    constexpr Literal WayToOwnClub = u"icons/train_skill_playmaking.swf";
    const ColorGradientDescriptor white = {{0xFFFFFF}, {1}, {255}};
    _btnCenter = make<GUI_KQ_Button>(getContent());
    _btnCenter->styleGUI_KQ_Button()->colorGradDescrBG = white;
    _btnCenter->styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = 0xFFFFFF;
    _btnCenter->styleGUI_KQ_Button()->bEnableDropShadow = true;
    _btnCenter->styleGUIButton()->styleGUIImage->tint(UtilsColor::COLOR_TEXT_BLUE);
    // The button shares the lower strip with the arrows and takes its right end, where no arrow is
    // placed.
    setUpButton(*_btnCenter,
                {_width - Margin - TreeArrowSize, _height - Margin - TreeArrowSize, TreeArrowSize, TreeArrowSize}, {},
                {this, &GUICupsScheduleKOPanel::onCenter});
    _btnCenter->addIcon(WayToOwnClub, GUI_Enum_Alignment::CENTER);
}

void GUICupsScheduleKOPanel::setData(const Ref<GUICupsBasicDataModel>& model)
{
    // Must be set first, since updateHeader(), checkBtnState() and the button handlers read the
    // model from here.
    _model = model;
    const int nRound = _model->page().nRound, nLastRound = _model->tree().nLastRound;
    // The final has a widget of its own, with the trophy and the winner's award in place of a next
    // round.
    const bool bIsFinal = nRound >= nLastRound;
    updateHeader();
    drawBackground(bIsFinal);
    if (bIsFinal) {
        _matchTreeFinal->setData(model->dataFinalMatch, model->trophy(), model->nWinnersAward());
    } else {
        // The final is handed over only from the round before it. If the last round is 6, a page
        // of round 5 gets it and one of round 4 gets nullptr.
        const bool bIsFinalNext = nRound + 1 == nLastRound;
        _matchTree->setData(model->vectCurKOMatchesTree, bIsFinalNext ? model->dataFinalMatch : nullptr);
    }
    _matchTreeFinal->bIsVisible(bIsFinal);
    _matchTree->bIsVisible(!bIsFinal);
    checkBtnState();
}

void GUICupsScheduleKOPanel::updateHeader()
{
    const KnockOutTree tree = _model->tree();
    // The page has matches of one round only. The date of the next round is known only if the own club plays in it.
    QList<Ref<Data_match>> known;
    // The page comes first, so for the round on view its matches are found before those of the own
    // club. Either list may still be null.
    for (const Ref<DataVect>& matches : {_model->vectCurKOMatchesTree, _model->vectKOMatchesOfClub}) {
        if (matches)
            known += matches->getElements<Data_match>();
    }
    // Takes the date of the first match of that round. The cup is compared too, because the own
    // club's matches may belong to another tree than the one on view. If none is found, the date
    // stays empty.
    const auto dateOf = [&](int nRound) {
        const auto found = std::ranges::find_if(known, [&](const Ref<Data_match>& match) {
            return match->v_round == nRound && match->v_cup_id == _model->nCurrentKOMatchesTreeCupID;
        });
        return found == known.end() ? QString() : KnockOutMatch::date(**found);
    };
    const int nRound = _model->page().nRound;
    _header->setColumn(Header::LEFT, tree.nameOf(nRound), dateOf(nRound));
    // With a last round of 6, a page of round 5 has the titles of rounds 5 and 6. A page of round
    // 6 has no next round, so the right column names the winner, without a date.
    if (nRound < tree.nLastRound)
        _header->setColumn(Header::RIGHT, tree.nameOf(nRound + 1), dateOf(nRound + 1));
    else
        _header->setColumn(Header::RIGHT, GLocale::getLang(u"label_winner"_s), {});
}

// Sets the state of all arrows from the page on view, so it has to run after each change of page.
void GUICupsScheduleKOPanel::checkBtnState()
{
    const KnockOutTree tree = _model->tree();
    const KnockOutPage page = _model->page();
    for (const KnockOutTree::Way way : {KnockOutTree::LEFT, KnockOutTree::TOP_LEFT, KnockOutTree::BOTTOM_LEFT,
                                        KnockOutTree::RIGHT, KnockOutTree::UP, KnockOutTree::DOWN}) {
        const Ref<Arrow>& arrow = _arrows[way];
        // The diagonal arrows exist only if build() made them.
        if (!arrow)
            continue;
        const bool bLeads = tree.leads(way, page);
        enableIf(arrow, bLeads);
        // An arrow that leads nowhere is grey. At the final, from which only LEFT leads on, the others are hidden.
        arrow->bIsVisible(bLeads || way == KnockOutTree::LEFT || page.nRound < tree.nLastRound);
    }
    // The way to the own club is open only in the tree of its own cup, and only while the club is
    // in it. On the club's own page the button is disabled, as it would lead nowhere.
    const bool bIsOwnTree = _model->bClubIsInTree() && _model->nCurrentKOMatchesTreeCupID == _model->club_cup_id;
    enableIf(_btnCenter, bIsOwnTree && page != _model->ownPage());
}

void GUICupsScheduleKOPanel::onArrow(const ElementMouseEvent& event)
{
    // The position of the tapped arrow in _arrows is the value of its way. The tree then works out
    // the neighbouring page from the one on view.
    const auto way = std::ranges::find(_arrows, event.element()) - _arrows.begin();
    _model->showPage(_model->tree().next(KnockOutTree::Way(way), _model->page()));
}

// Unlike the arrows this names no page: the model works out the own club's page itself.
void GUICupsScheduleKOPanel::onCenter() { _model->showOwnPage(); }
