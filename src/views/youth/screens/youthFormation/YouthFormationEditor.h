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
// itself, and follows the news. The base holds three line-ups: _lineUp, which the player edits, _saved, which the
// server has, and _sent, which is on its way there.
class YouthFormationEditor : public LineUpEditor {
public:
    // Tells that a read has begun. CHANGED or REFUSED follows.
    static constexpr Literal LOADING = u"youthFormationLoading";
    static constexpr Literal REFUSED = u"youthFormationRefused";
    // Each save ends with one of these two.
    static constexpr Literal SAVED = u"youthFormationSaved";
    static constexpr Literal NOT_SAVED = u"youthFormationNotSaved";

    YouthFormationEditor();

    // Reads the line-up, or reads it anew. What the player has changed stays changed.
    void load();
    // Returns why the last read has failed; nullptr if it has not.
    const Ref<DataVect>& refusal() const { return _refusal; }

    const Ref<Data_v_config_youth>& config() const { return _academy.config; }
    const QList<Ref<Data_youthplayer>>& squad() const { return *_academy.squad; }
    const QList<Ref<Data_youth_formation_type>>& types() const { return *_academy.types; }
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

private:
    // What the three answers of a read bring. Config and squad come together.
    struct Academy {
        Ref<Data_v_config_youth> config;
        std::optional<QList<Ref<Data_youthplayer>>> squad;
        std::optional<QList<Ref<Data_youth_formation_type>>> types;
        // The proposals, one for each type.
        std::optional<QList<Ref<Data_youth_formation_preset>>> proposals;
    };

    Data_youth_formation_type* typeOf(const Data& lineUp) const;
    // Returns the line-up with each footballer in a place for his position: the server's line-ups may name them in any
    // order. Places for which it has nobody go to footballers of the other line-up.
    Ref<Data> arranged(const Data& lineUp, const Data* other = nullptr) const;

    void onSquad(const Ref<DataVect>& rows);
    void onTypes(const Ref<DataVect>& rows);
    void onProposals(const Ref<DataVect>& rows);
    void onRefused(const Ref<DataVect>& refusal);
    // Opens the line-up once all three answers are there.
    void openWhenComplete();

    void onPlayer(const GameNotificationEventYouthPlayer& event);
    void onConfig(const GameNotificationEventYouthConfig& event);
    void onOutdated(const GameNotificationEventCacheControlGetDataYouthPlayers& event);
    void onUpgrade(const GameNotificationEventClubBuildingUpgrades& event);

    void onSaved();
    void onNotSaved();

    Academy _academy;
    // The answers of the running read that have come.
    Academy _incoming;
    PendingRead _squadCall;
    PendingRead _typesCall;
    PendingRead _proposalsCall;
    Ref<DataVect> _refusal;
    PendingWrite _saving;
    bool _bShowsTactic = false;
};
