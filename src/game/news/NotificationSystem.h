#pragma once

#include "core/notification/ANotificationSystem.h"

#include <QSet>

class Data;
class Data_club_building;

// The news feed of the game: keeps the client's stores up to date and tells the screens. Each answer of the gateway may
// bring news. Their rows are stored at once; the events go out after the caller of the answer has been served.
//
//     NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE, {this, &GUIAvatar::onClub});
class NotificationSystem : public ANotificationSystem {
public:
    static NotificationSystem* getInstance();

    // Takes the news of an answer: rows by their type and number.
    void handleNotificationData(const Value& oData) override;
    void handleExceptionData(Data_exception* dataException) override;

    // Stores a row that came in another way than as news, and tells of it at once.
    void dispatchNotification(const Ref<Data>& data) override;
    // Has all screens read anew. Called when an answer has told everything anew that the stores hold.
    void outdateAll() override;

private:
    void handleEntry(const QString& sType, const Value& row);
    // Stores a row. Returns the event that tells of it, or nullptr. The event of a building also says what the building
    // was before.
    std::unique_ptr<NotificationEvent> apply(Data* data, Data_club_building* buildingBefore = nullptr);
    std::unique_ptr<NotificationEvent> applyCacheControl(Data* data);

    // The rows that came as news with the latest answer. outdateAll() takes out of the stores what is not among them.
    QSet<const Data*> _latest;
};
