#include "views/home/screens/profile/GUIProfileTrophies.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataCareer.h"
#include "views/home/screens/profile/GUIProfileTrophiesSlide.h"

void GUIProfileTrophies::init()
{
    GUISlideShowContainer::init();
    StyleGUISlideShow& style = *styleGUISlideShowContainer()->styleGUISlideShow;
    // After startSlideshow() the next slide comes every ten seconds, and takes one to move in.
    style.nSlideTimeOffset = 10;
    style.nSlideDuration = 1;
    style.bUseBackgroundContainer = true;
}

void GUIProfileTrophies::build()
{
    GUISlideShowContainer::build();
    if (_bIsUser)
        NotificationSystem::getInstance()->addEventListener(GameNotificationEventTrophyItem::TYPE,
                                                            {this, &GUIProfileTrophies::onTrophy});
    startWaiting();
}

void GUIProfileTrophies::setData(const QList<Ref<Data_trophy_item>>& rows)
{
    const int nSlide = slideShow()->nCurrentIndex();
    if (_shown.are(rows))
        return stopWaiting();
    _shown = rows;
    if (std::exchange(_bIsFilled, true))
        slideShow()->clearAllSlides();
    addSlide();
    for (const Ref<Data_trophy_item>& row : rows)
        insert(row);
    for (const Ref<Data_trophy_item>& row : std::exchange(_early, {}))
        updateTrophy(row);
    // Shows the slide again to which the player has leafed.
    if (nSlide > 0 && nSlide < slideShow()->getNumOfSlides())
        slideShow()->selectSlide(nSlide);
    stopWaiting();
}

void GUIProfileTrophies::updateTrophy(const Ref<Data_trophy_item>& row)
{
    if (!_bIsFilled)
        return _early.append(row);
    for (int i = 0; i < slideShow()->getNumOfSlides(); ++i)
        if (as<GUIProfileTrophiesSlide>(slideShow()->getSlideElementAt(i))->updateTropyItem(row))
            return;
    insert(row);
}

void GUIProfileTrophies::onTrophy(const GameNotificationEventTrophyItem& event) { updateTrophy(event.data()); }

void GUIProfileTrophies::insert(const Ref<Data_trophy_item>& row)
{
    GUIProfileTrophiesSlide* const last = lastSlide();
    (last->nLoadedTrophies() < GUIProfileTrophiesSlide::MAX_AMOUNT ? last : addSlide())->insertTrophy(row);
}

GUIProfileTrophiesSlide* GUIProfileTrophies::lastSlide() const
{
    return as<GUIProfileTrophiesSlide>(slideShow()->getSlideElementAt(slideShow()->getNumOfSlides() - 1));
}

GUIProfileTrophiesSlide* GUIProfileTrophies::addSlide()
{
    constexpr bool WithBackground = true;
    const int nColor = styleGUISlideShowContainer()->nColorDecorationBar;
    const auto slide = make<GUIProfileTrophiesSlide>(slideShow()->getContent(),
                                                     nColor >= 0 ? Rgb(nColor) : Rgb(UtilsColor::COLOR_KQ_GREEN_DARK));
    slide->setSize(slideShow()->getContainerWidth(), slideShow()->getContainerHeight());
    slideShow()->addSlideElement(slide, WithBackground);
    return slide;
}
