#pragma once

#include "core/message/ScreenBus.h"
#include "elements/playerlist/GUIPlayerListBase.h"
#include "elements/playerlist/PlayerListColumns.h"
#include "game/messages/PlayerListMessage.h"

class Data_player;
class GUIContextPlayerListSetup;
class GameNotificationEventDataStoragePlayerUpdate;
class GameNotificationEventPlayer;

// A club's squad, with the columns that the player has chosen. The list of the own squad tells its screen's bus of
// every change of rows or order, see PlayerListMessage, but not where it stands beside a line-up.
class GUIPlayerList : public GUIPlayerListBase {
public:
    using GUIPlayerListBase::GUIPlayerListBase;

    // Whether the squad is that of the own club, and not of the visited one. This and the next two are set before
    // setSize().
    bool bIsUser = true;
    // Whether the first row is selected when the list opens.
    bool bInitSelection = true;
    Ref<PlayerListSettings> settings;

    Ref<Data_player> getSelectedPlayer() const;
    // Returns the footballers in the order of the rows.
    QList<Ref<Data_player>> getCurrentPlayerData() const;

    // Shows for each footballer the cards that count in matches of this type.
    void updatePlayersStatesWithMatchType(const QString& sMatchType);

    // Opens the bubble in which the columns are chosen.
    void openSetupContext(GUIElement* element, const QString& sAlign = GUI_Enum_Alignment::RIGHT);

protected:
    void build() override;
    double rowHeight() const override;
    double middleOfRow() const override { return 1; }
    // The chosen columns stand in the right section of the list. The left one has the footballers.
    double columnsWidth() const override;
    void buildColumns(double nWidth) override;
    Value rightRow(const Data_v_player_master& player) const override;
    Rgb strengthColor(const Data_v_player_master& player) const override;
    QString sLocaEmpty() const override { return bIsUser ? u"text_squad_none"_s : u"text_info_nodata"_s; }

private:
    // Whether other parts of the screen hear of this list.
    bool isHeard();
    // Sends a message with the footballers in the order of the rows.
    void tellOrder(const QString& sMessage);
    void onOrder() { tellOrder(PlayerListMessage::UPDATED); }
    void onOrderWanted();

    void onSelect(const GameDataEvent& event);
    void onPlayer(const GameNotificationEventPlayer& event);
    void onSquad(const GameNotificationEventDataStoragePlayerUpdate& event);
    // Brings the footballer's row up to date, or removes it if he has left the squad. Returns false if he has no row
    // and needs none.
    bool updatePlayer(const Ref<Data_player>& player);
    // Tells that the footballers themselves have changed, and not only their order.
    void tellUpdate();

    const ScreenBus _bus;
    Ref<GUIContextPlayerListSetup> _setupBubble;
};
