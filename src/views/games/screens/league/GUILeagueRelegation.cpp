/*
 * Shows a title above two slides, one for each direction of a league's play-offs. build() makes
 * both slides before a league is known; getData() then asks the league's rules which play-offs
 * exist, and either hands a slide the league or has it say that there are none. It reaches into
 * the slide show, so build() must have run first.
 */
#include "views/games/screens/league/GUILeagueRelegation.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "game/gateway/LeagueId.h"
#include "game/rules/LeagueStructure.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "views/games/screens/league/GUILeagueRelegationSlide.h"

void GUILeagueRelegation::build()
{
    // The slides reach beyond this element by the overhang, at the left and at the right.
    constexpr double HEIGHT_TITLE_AREA = 18, Overhang = 2;
    _txtTitle = makeText(getContent(), {8, 0, _width - 16, HEIGHT_TITLE_AREA}, greyBoldText());

    _slideShow = make<GUI_KQ_SlideShow>(getContent());
    StyleGUISlideShow& style = *_slideShow->styleGUISlideShow();
    style.nHeightControlSection = StyleGUI_KQ_Container().nHeightControlSection;
    style.nMarginControlSection = 0;
    style.styleGUISlideShowControl->nDotYPos = 8;
    style.nMarginContentWidth = -Overhang;
    _slideShow->setSize(_width, _height - HEIGHT_TITLE_AREA);
    _slideShow->move(0, HEIGHT_TITLE_AREA);
    // The order of adding gives the slides their index, which must match the enum: 0 is UP, 1 is
    // DOWN.
    for (int i = 0; i < 2; ++i)
        _slideShow->addSlideElement(classOf<GUILeagueRelegationSlide>());
    _slideShow->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueRelegation::onSlide});
    // Gives the title its first text, without waiting for a change of slide.
    onSlide();
}

void GUILeagueRelegation::onSlide()
{
    _txtTitle->setLocaText(_slideShow->nCurrentIndex() == DOWN ? u"label_playoffsdown"_s : u"label_playoffsup"_s);
}

void GUILeagueRelegation::getData(const LeagueId& league)
{
    const bool bUp = LeagueStructure::hasPromotionPlayoff(league.nLayer);
    const bool bDown = LeagueStructure::hasRelegationPlayoff(league.sCcode, league.nLayer);
    for (const Slide nSlide : {UP, DOWN}) {
        auto* slide = static_cast<GUILeagueRelegationSlide*>(_slideShow->getSlideElementAt(nSlide));
        const bool bIsForGoingUp = nSlide == UP;
        if (bIsForGoingUp ? bUp : bDown)
            slide->getData(league, bIsForGoingUp);
        else
            slide->setNoRelegation(bIsForGoingUp);
    }
    if (bUp || bDown)
        return;
    // Nothing here shows the slides again or removes the page text, so this state is final for the
    // element.
    _slideShow->hide();
    _txtTitle->hide();
    makePageText(getContent(), _width, _height, u"text_relegation4"_s);
}
