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
    _trophies = rows;
    if (std::exchange(_bIsFilled, true))
        slideShow()->clearAllSlides();
    addBoards();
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
    const auto known = std::ranges::find(_trophies, row->trophy_item_id, &Data_trophy_item::trophy_item_id);
    const int nPlace = int(known - _trophies.begin());
    if (known == _trophies.end())
        _trophies.append(row);
    else
        *known = row;
    addBoards();
    // A board that is yet to be made will show the trophy by itself.
    constexpr int Places = GUIProfileTrophiesSlide::MAX_AMOUNT;
    if (auto* const board = as<GUIProfileTrophiesSlide>(slideShow()->getSlideElementAt(nPlace / Places)))
        board->showTrophy(nPlace % Places, row);
}

void GUIProfileTrophies::onTrophy(const GameNotificationEventTrophyItem& event) { updateTrophy(event.data()); }

void GUIProfileTrophies::addBoards()
{
    constexpr int Places = GUIProfileTrophiesSlide::MAX_AMOUNT;
    constexpr bool WithBackground = true;
    const int nBoards = std::max(1, (int(_trophies.size()) + Places - 1) / Places);
    slideShow()->addSlides(
        nBoards - slideShow()->getNumOfSlides(),
        [this](KQSprite* spParent, int nBoard) { return makeBoard(spParent, nBoard); }, WithBackground);
}

Ref<GUIProfileTrophiesSlide> GUIProfileTrophies::makeBoard(KQSprite* spParent, int nBoard) const
{
    constexpr int Places = GUIProfileTrophiesSlide::MAX_AMOUNT;
    const int nColor = styleGUISlideShowContainer()->nColorDecorationBar;
    return make<GUIProfileTrophiesSlide>(spParent, nColor >= 0 ? Rgb(nColor) : Rgb(UtilsColor::COLOR_KQ_GREEN_DARK),
                                         _trophies.mid(qsizetype(nBoard) * Places, Places));
}
