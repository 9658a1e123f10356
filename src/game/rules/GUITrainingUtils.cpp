/*
 * Works out the layout and times of the training day and looks up, sorts and grades programmes.
 * The times start from the server clock, and startOf() sets when each session begins, which the
 * progress marker turns into a height through sessionY(). The programmes come from the shared
 * constant data, and ids are resolved through program().
 */
#include "game/rules/GUITrainingUtils.h"

#include "core/datas/DataVect.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/types/Constants.h"
#include "core/util/Conversion.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTraining.h"
#include "game/rules/ServerDay.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"

double GUITrainingUtils::getSessionTileHeight(int nSession)
{
    return nSession > TACTIC_TILE_ID && nSession < SPECIAL_TILE_ID ? SKILL_TILE_HEIGHT : STANDARD_TILE_HEIGHT;
}

double GUITrainingUtils::columnsWidth(int nColumns)
{
    // Neighbouring tiles share an outline: three columns take three tile widths less two outlines,
    // and none take 0.
    return nColumns * TILE_WIDTH - std::max(0, nColumns - 1) * THICKNESS_OUTLINE;
}

double GUITrainingUtils::sessionY(int nSession)
{
    // Adds up the heights of the tiles above, each less the outline it shares with the next.
    // Session 1 is at 0.
    double y = 0;
    for (int nBefore = 1; nBefore < nSession; ++nBefore)
        y += getSessionTileHeight(nBefore) - THICKNESS_OUTLINE;
    return y;
}

// Time

qint64 GUITrainingUtils::now() { return RemoteServiceTime::getInstance()->getTime(); }

QDate GUITrainingUtils::date() { return ServerDay::at(now()); }

QString GUITrainingUtils::today() { return ServerDay::nameOf(date()); }

QString GUITrainingUtils::tomorrow() { return ServerDay::nameOf(date().addDays(1)); }

qint64 GUITrainingUtils::startOf(int nSession)
{
    // Sessions follow each other without a break from ten hours after the day's start. With a
    // sessionDuration of 7200, session 3 starts four hours later, at 14 hours.
    constexpr qint64 FirstSession = 10 * Constants::HOUR_IN_SECS;
    return ServerDay::startOf(now()) + FirstSession +
           (nSession - 1) * qint64(ConstantDataStorage::dataVectTrainingConfig()->sessionDuration);
}

QString GUITrainingUtils::startLabel(int nSession) { return Conversion::stampToTimeString(startOf(nSession)); }

bool GUITrainingUtils::hasStarted(int nSession) { return now() >= startOf(nSession); }

double GUITrainingUtils::getProgressForCurrentDay()
{
    const qint64 nNow = now();
    // Going backwards finds the latest session that has started. With sessions of 7200 seconds, 13
    // hours is halfway through session 2, so the result is sessionY(2) plus half of its height
    // without the outline. After the last session the share is held at 1, so the marker stays at
    // the bottom.
    for (int nSession = SESSIONS; nSession > 0; --nSession) {
        const qint64 nStart = startOf(nSession), nEnd = startOf(nSession + 1);
        // Without a length from the server all sessions begin at the same time.
        if (nNow >= nStart && nEnd > nStart)
            return sessionY(nSession) + std::min(1.0, double(nNow - nStart) / double(nEnd - nStart)) *
                                            (getSessionTileHeight(nSession) - THICKNESS_OUTLINE);
    }
    return 0;
}

// Programmes

const Data_trainingprogram* GUITrainingUtils::program(int nId)
{
    // A linear search; callers must expect null for an unknown id.
    for (const Ref<Data>& data : ConstantDataStorage::dataVectTrainingprograms()->vectData())
        if (const auto* found = as<Data_trainingprogram>(data); found && found->trainingprogram_id == nId)
            return found;
    return nullptr;
}

QList<Ref<const Data_trainingprogram>> GUITrainingUtils::collectValidTrainingPrograms(const Value& ids)
{
    using Program = Ref<const Data_trainingprogram>;
    // Ids without a programme are dropped. Programmes of other categories keep the order of the
    // ids and go to the end.
    QList<Program> sorted, others;
    for (int i = 0; i < ids.size(); ++i)
        if (const auto* found = program(ids.at(i).toInt()))
            (found->category == u"tactic" || found->category == u"skill" ? sorted : others).append(found);

    // Among the tactics the club's best come first. Skills stand in the order of the pitch, from the front.
    const auto place = [](const Program& program) {
        // The index is the rank, from 0 for "off" to 3 for "def". Tactics use the club's negated
        // value instead, so 80 becomes -80 and comes before 60.
        static constexpr Literal Skills[] = {u"off", u"wng", u"mid", u"def"};
        if (program->category == u"tactic")
            return -DataStorage::dataClub()->get(u"prop_"_s + program->name).toNumber();
        // Any other skill comes before these.
        const auto* found = std::ranges::find(Skills, program->name);
        return found == std::end(Skills) ? -1. : double(found - Skills);
    };
    // Compares category first, which puts "skill" before "tactic", then the place, then the lower
    // building level. Equal ones keep the order of the ids.
    std::ranges::stable_sort(sorted, {}, [&](const Program& program) {
        return std::tuple(program->category, place(program), program->building_level);
    });
    return sorted + others;
}

bool GUITrainingUtils::isTacticProgramSlot(const Value& ids)
{
    // One known programme of another category is enough for false. Unknown ids are passed over,
    // and an empty list gives true.
    for (int i = 0; i < ids.size(); ++i)
        if (const auto* found = program(ids.at(i).toInt()); found && found->category != u"tactic")
            return false;
    return true;
}

int GUITrainingUtils::grade(const Data_trainingprogram& program)
{
    const QList<Ref<Data_trainingprogram>> all =
        ConstantDataStorage::dataVectTrainingprograms()->getElements<Data_trainingprogram>();
    // Counts the programmes of the same name and player type that need a lower building level.
    // With levels 1, 3 and 5, the one for level 5 has grade 2 and the lowest has 0.
    return int(std::ranges::count_if(all, [&](const Ref<Data_trainingprogram>& other) {
        return other->name == program.name && other->player_type == program.player_type &&
               other->building_level < program.building_level;
    }));
}

AssetData GUITrainingUtils::assetDataOf(const Data_trainingprogram& program)
{
    const AssetDataManager& catalogue = *AssetDataManager::getInstance();
    const QString sKey = u"trainingprogram_%1_%2"_s.arg(program.player_type, program.name);
    // A programme without an entry in the catalogue gets an empty AssetData.
    return catalogue.hasData(sKey) ? catalogue.getData(sKey) : AssetData{};
}
