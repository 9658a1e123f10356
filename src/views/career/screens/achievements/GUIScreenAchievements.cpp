#include "views/career/screens/achievements/GUIScreenAchievements.h"

#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "views/career/screens/achievements/GUIAchievementsDetails.h"
#include "views/career/screens/achievements/GUIAchievementsResults.h"

void GUIScreenAchievements::build()
{
    constexpr double DetailsWidth = 496, Gap = 12;
    GUI_KQ_Screen::build();
    const auto details = make<GUIAchievementsDetails>(getContainer());
    details->setSize(DetailsWidth, _height);
    details->move(_width - DetailsWidth, 0);
    const auto results = make<GUIAchievementsResults>(getContainer(), details);
    results->setSize(_width - DetailsWidth - Gap, _height);
    // Loads the results again when the gateway says that its answer is out of date.
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventCacheControlGetDataAchievements::TYPE,
                                                        {results.get(), &GUIAchievementsResults::load});
}
