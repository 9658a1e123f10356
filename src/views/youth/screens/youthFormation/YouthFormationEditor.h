#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "elements/formation/LineUpEditor.h"
#include "game/records/DataConfig.h"
#include "game/records/DataFormation.h"
#include "game/records/DataYouth.h"

class DataVect;
class GameNotificationEventCacheControlGetDataYouthPlayers;
class GameNotificationEventClubBuildingUpgrades;
class GameNotificationEventYouthConfig;
class GameNotificationEventYouthPlayer;

// The youth's line-up that is being edited, with all that its screen shows of the academy. It reads and saves by
// itself, and follows the news.
class YouthFormationEditor : public LineUpEditor {
public:
    // Tells that a read has begun. CHANGED or REFUSED follows.
    static constexpr Literal LOADING = u"youthFormationLoading";
    static constexpr Literal REFUSED = u"youthFormationRefused";
    // The events of which one ends each save.
    static constexpr Literal SAVED = u"youthFormationSaved";
    static constexpr Literal NOT_SAVED = u"youthFormationNotSaved";

    YouthFormationEditor();

    // Reads the line-up, also a second time. Changes by the player stay.
    void load();
    const Ref<DataVect>& reason() const { return _reason; }

    const Ref<Data_v_config_youth>& config() const { return _material.config; }
    const QList<Ref<Data_youthplayer>>& squad() const { return *_material.squad; }
    const QList<Ref<Data_youth_formation_type>>& types() const { return *_material.types; }
    // Returns the formation; nullptr for a type that the server does not have any more.
    Data_youth_formation_type* type() const { return typeOf(lineUp()); }
    const Data* layout() const override { return type(); }
    Ref<Data> playerOf(qint64 nPlayerId) const override;

    // Chooses another formation, with the footballers who are saved in it, or else those whom the server proposes.
    void choose(const Data_youth_formation_type& type);
    // Whether the pitch shows how the formation plays.
    bool bShowsTactic() const { return _bShowsTactic; }
    void showTactic(bool bShow);

    // Whether the line-up differs from the saved one, has eleven footballers, and is played in a formation that the
    // server knows.
    bool bCanBeSaved() const;
    bool bIsSaving() const { return _saving.isRunning(); }
    void save();

protected:
    bool isSameChoice(const Data& a, const Data& b) const override;
    QStringList choices() const override { return {u"youth_formation_type_id"_s}; }

private:
    struct Material {
        Ref<Data_v_config_youth> config;
        std::optional<QList<Ref<Data_youthplayer>>> squad;
        std::optional<QList<Ref<Data_youth_formation_type>>> types;
        // The proposals, one for each type.
        std::optional<QList<Ref<Data_youth_formation_preset>>> proposals;
    };

    Data_youth_formation_type* typeOf(const Data& lineUp) const;
    Ref<Data> arranged(const Data& lineUp, const Data* others = nullptr) const;

    void onSquad(const Ref<DataVect>& rows);
    void onTypes(const Ref<DataVect>& rows);
    void onProposals(const Ref<DataVect>& rows);
    void onRefused(const Ref<DataVect>& reason);
    void publish();

    void onPlayer(const GameNotificationEventYouthPlayer& event);
    void onConfig(const GameNotificationEventYouthConfig& event);
    void onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    void onUpgrade(const GameNotificationEventClubBuildingUpgrades& event);

    void onSaved();
    void onNotSaved();

    Material _material;
    // The parts of the next read that have come.
    Material _loaded;
    PendingRead _squadCall;
    PendingRead _typesCall;
    PendingRead _proposalsCall;
    Ref<DataVect> _reason;
    PendingWrite _saving;
    bool _bShowsTactic = false;
};
