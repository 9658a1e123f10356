#include "views/torvel1on1/screens/challenges/GUITorvel1on1CupTypeSelection.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/container/GUISlideShow.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/messages/Torvel1on1Message.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_ScrollableSelector.h"
#include "look/controls/GUI_KQ_ScrollableSelectorItem.h"
#include "look/controls/MakeButton.h"

static constexpr double Edge = 18;

void GUITorvel1on1CupTypeSelection::build()
{
    constexpr double ButtonWidth = 150, Space = 6, Low = 200, High = 225;
    constexpr int Shown = 4;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_1on1_cupselection_caps"_s);
    // A ground behind the cups shows that there are more of them, to which the player can scroll.
    const bool bScrolls = _cups.count() > Shown;
    const double wSelector = _width - 2 * Edge, hSelector = bScrolls ? High : Low;
    if (bScrolls) {
        const double r = Style::ROUNDING();
        Pen(ShapePool::getShape(getContainer()))
            .drawRoundRect(Edge, Edge, wSelector, hSelector, Rounding(r, r, r, r),
                           make<StyleGUISlideShow>()->colorGradDescrBG);
    }
    _selector = make<GUI_KQ_ScrollableSelector>(getContainer());
    _selector->style()->nItemSpacerSize = Space;
    _selector->setSize(wSelector, hSelector);
    _selector->move(Edge, Edge);
    const int nCups = std::clamp(_cups.count(), 1, Shown);
    const double w = std::floor((_selector->width() - Space * (nCups + 1)) / nCups);
    for (int nCup = 0; nCup < _cups.count(); ++nCup)
        addCup(nCup, w);
    _selector->arrangeItems();
    _nCup = _cups.current();
    _selector->select(_nCup);
    _selector->addEventListener(ElementEvent::SELECT_EVENT, {this, &GUITorvel1on1CupTypeSelection::onCup});

    _btnGo = makeButton<GUIOrderButton<>>(getContainer(), {.w = ButtonWidth}, u"label_go_caps"_s,
                                          {this, &GUITorvel1on1CupTypeSelection::onGo}, u"startCup"_s);
    _btnGo->move(_width - ButtonWidth - Edge, getContainerHeight() - _btnGo->height() - Edge, Rounded);
    if (_cups.count() == 0)
        _btnGo->disable();
    else if (const Torvel1on1State state; state.isBusy() || state.hasActiveChain())
        // The club is busy with a single match, or with a cup of the other kind, which may have begun on another phone.
        // During a cup of its own kind this panel is not shown.
        _btnGo->disable(GLocale::getLang(u"text_error_1on1_running"_s));
    tellCup();
}

void GUITorvel1on1CupTypeSelection::addCup(int nCup, double w)
{
    constexpr double Margin = 10, Caption = 28, Frame = 8;
    const auto item = make<GUI_KQ_ScrollableSelectorItem>(_selector->getScrollContainer());
    item->name(u"cup%1"_s.arg(nCup));
    item->setSize(w, _selector->height() - Frame);
    const auto trophy = make<GUIImage>(item->getContainer());
    trophy->styleGUIImage()->bImageCentered = true;
    trophy->setSize(w - 2 * Margin, item->height() - Caption - 2 * Margin);
    trophy->move(Margin, Margin);
    trophy->loadImage(_cups.trophy(nCup));
    makeText(item->getContainer(), {0, item->height() - Caption, w, Caption}, greyBoldText().center(),
             u"label_rounds_amount"_s, Value::record({{u"0"_s, _cups.rounds(nCup)}}));
    _selector->addSelectorItem(item);
}

void GUITorvel1on1CupTypeSelection::select(int nCup)
{
    constexpr bool DeselectsItAgain = true;
    _selector->select(nCup, !DeselectsItAgain);
}

void GUITorvel1on1CupTypeSelection::onCup()
{
    // A tap on the selected cup has deselected it, but one of the cups must be selected.
    if (_selector->nSelectedIndex() < 0)
        return _selector->select(_nCup);
    const int nBefore = std::exchange(_nCup, _selector->nSelectedIndex());
    if (nBefore != _nCup)
        tellCup();
}

void GUITorvel1on1CupTypeSelection::tellCup()
{
    _screenBus.dispatchMessage({Torvel1on1Message::CUP_CHANGED, Value::record({{u"nIndex"_s, _nCup}})});
}

void GUITorvel1on1CupTypeSelection::onGo()
{
    // A special cup is started by the next step, in which the player picks a team for it.
    if (_kind == Torvel1on1Cups::Special)
        return goOn();
    _btnGo->disableLoading();
    _starting.start(OneOnOneGateway::startCup(_cups.rounds(_nCup)), {this, &GUITorvel1on1CupTypeSelection::goOn},
                    {this, &GUITorvel1on1CupTypeSelection::onRefused}, u"cup_start"_s);
}

void GUITorvel1on1CupTypeSelection::goOn()
{
    _screenBus.dispatchMessage({Torvel1on1Message::CUP_SELECTION, Value::record({{u"nIndex"_s, _nCup}})});
}

void GUITorvel1on1CupTypeSelection::onRefused() { _btnGo->enable(); }
