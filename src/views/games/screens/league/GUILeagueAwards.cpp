#include "views/games/screens/league/GUILeagueAwards.h"

#include "core/events/ElementEvent.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "views/games/screens/league/GUILeagueAwardsSlides.h"

void GUILeagueAwards::build()
{
    constexpr double Above = 8;
    _slideShow = make<GUI_KQ_SlideShow>(getContent());
    StyleGUISlideShow& style = *_slideShow->styleGUISlideShow();
    style.nHeightControlSection = StyleGUI_KQ_Container().nHeightControlSection;
    style.nMarginControlSection = 0;
    style.styleGUISlideShowControl->nDotYPos = 8;
    style.nMarginSlideElements = 2;
    style.nMarginContentWidth = -2;
    _slideShow->setSize(_width, _height + Above);
    _slideShow->move(0, -Above);
    _slideShow->addSlideElement(classOf<GUILeagueAwardsPricesSlide>());
    _slideShow->addSlideElement(classOf<GUILeagueAwardsGoalGetterSlide>());
    _slideShow->addSlideElement(classOf<GUILeagueAwardsTopScorerSlide>());
    _slideShow->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueAwards::onSlide});
}

void GUILeagueAwards::getData(const LeagueId& league)
{
    _league = league;
    fill(0);
}

void GUILeagueAwards::onSlide() { fill(_slideShow->nCurrentIndex()); }

void GUILeagueAwards::fill(int nSlide)
{
    if (!std::exchange(_bIsFilled[nSlide], true))
        static_cast<GUILeagueAwardsSlide*>(_slideShow->getSlideElementAt(nSlide))->getData(_league);
}
