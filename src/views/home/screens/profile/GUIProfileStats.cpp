#include "views/home/screens/profile/GUIProfileStats.h"

#include "core/ui/text/GUIText.h"
#include "elements/activity/GUIProfileActivityIndicator.h"
#include "game/records/DataClub.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/home/screens/profile/GUIProfileStatsPageOne.h"
#include "views/home/screens/profile/GUIProfileStatsPageSetup.h"
#include "views/home/screens/profile/GUIProfileStatsPages.h"

void GUIProfileStats::init()
{
    GUISlideShowContainer::init();
    // Slide 0, which leads to the logo, has an icon in place of its dot. Other clubs lack that slide.
    styleGUISlideShowContainer()->styleGUISlideShow->styleGUISlideShowControl->nIndexSettingsTab = _bIsUser ? 0 : -1;
}

void GUIProfileStats::build()
{
    constexpr double Width = 66, Height = 8, FromRight = 12, Gap = 8;
    GUISlideShowContainer::build();
    _activityIndicator = make<GUIProfileActivityIndicator>(elContainer()->getTitleBar());
    _activityIndicator->setSize(Width, Height);
    _activityIndicator->move(_width - Width - FromRight,
                             (elContainer()->styleGUIContainer()->nHeightTitleBar - Height) / 2 + 1, Rounded);
    GUIText& title = *elContainer()->txtTitle();
    title.setSize(_activityIndicator->x() - Gap - title.x());
    if (_bIsUser)
        _statsPageSetup =
            as<GUIProfileStatsPageSetup>(slideShow()->addSlideElement(classOf<GUIProfileStatsPageSetup>()));
    _statsPageOne = as<GUIProfileStatsPageOne>(slideShow()->addSlideElement(classOf<GUIProfileStatsPageOne>()));
    // Begins with _statsPageOne.
    slideShow()->selectSlide(_bIsUser ? 1 : 0);
}

void GUIProfileStats::setData(const Ref<Data_account>& dataAccount, const Ref<Data_club>& dataClub,
                              const Ref<Data_league>& dataLeague, const Ref<Data_stats_club>& dataStats)
{
    _activityIndicator->bIsVisible(dataAccount);
    if (dataAccount)
        _activityIndicator->setData(dataAccount->activity_status);
    if (_statsPageSetup)
        _statsPageSetup->setData(*dataClub);
    _statsPageOne->setData(dataClub, dataAccount, dataLeague);
    if (!dataStats)
        return;
    if (_statisticsPages.isEmpty())
        for (const SlideMaker& page :
             {SlideMaker(classOf<GUIProfileStatsPageTwo>()), SlideMaker(classOf<GUIProfileStatsPageThree>()),
              SlideMaker(classOf<GUIProfileStatsPageFour>()), SlideMaker(classOf<GUIProfileStatsPageFive>())})
            _statisticsPages.append(as<GUIProfileStatsPageFigures>(slideShow()->addSlideElement(page)));
    for (const Ref<GUIProfileStatsPageFigures>& page : std::as_const(_statisticsPages))
        page->setData(*dataStats);
}
