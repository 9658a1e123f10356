#include "views/games/screens/league/GUILeagueAwards.h"

#include "core/events/ElementEvent.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_SlideShow.h"
#include "views/games/screens/league/GUILeagueAwardsSlides.h"

void GUILeagueAwards::build()
{
    // By how much the slides are larger than this element, above and at both sides.
    constexpr double Above = 8, Beside = 2;
    _slideShow = make<GUI_KQ_SlideShow>(getContent());
    StyleGUISlideShow& style = *_slideShow->styleGUISlideShow();
    style.nHeightControlSection = StyleGUI_KQ_Container().nHeightControlSection;
    style.nMarginControlSection = 0;
    style.styleGUISlideShowControl->nDotYPos = 8;
    style.nMarginSlideElements = 2;
    style.nMarginContentWidth = -Beside;
    _slideShow->setSize(_width, _height + Above);
    _slideShow->move(0, -Above);
    _slideShow->addSlideElement(classOf<GUILeagueAwardsPricesSlide>());
    _slideShow->addSlideElement(classOf<GUILeagueAwardsGoalGetterSlide>());
    _slideShow->addSlideElement(classOf<GUILeagueAwardsTopScorerSlide>());
    _slideShow->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueAwards::onSlide});
    // After each match day the server tells that the matches read before are out of date.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataMatches::TYPE,
                                                        {this, &GUILeagueAwards::onOutdated});
}

void GUILeagueAwards::getData(const LeagueId& league)
{
    _league = league;
    fill(0);
}

void GUILeagueAwards::onSlide() { fill(_slideShow->nCurrentIndex()); }

// Reads the open slide anew, and the others when they are opened. Only the first one stays: its prizes do not change.
void GUILeagueAwards::onOutdated()
{
    std::fill(_bIsFilled.begin() + 1, _bIsFilled.end(), false);
    if (_league.isSet())
        onSlide();
}

void GUILeagueAwards::fill(int nSlide)
{
    if (!std::exchange(_bIsFilled[nSlide], true))
        static_cast<GUILeagueAwardsSlide*>(_slideShow->getSlideElementAt(nSlide))->getData(_league);
}
