#include "frame/quests/QuestTexts.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/loading/AssetDataManager.h"
#include "game/records/DataConfig.h"
#include "game/records/DataQuest.h"
#include "game/rules/UtilsTutorial.h"
#include "game/stores/DataStorage.h"

static QString ofTask(int nTask) { return u"_task"_s + QString::number(nTask + 1); }

QuestTexts::QuestTexts(const Data_quest& quest)
    : _nId(quest.id()),
      _sName(quest.name),
      _oReplace(UtilsTutorial::getReplacement(int(quest.id())))
{}

QString QuestTexts::get(const QString& sPrefix, const QString& sSuffix) const
{
    return GLocale::getLang(sPrefix + _sName + sSuffix, _oReplace);
}

QString QuestTexts::taskTitle(int nTask) const
{
    return QString::number(nTask + 1) + u". "_s + get(u"label_quest_"_s, ofTask(nTask));
}

QString QuestTexts::task(int nTask) const
{
    const QString sText = get(u"text_quest_"_s, ofTask(nTask));
    // A text in <strong> stands in the task's picture itself.
    return sText.contains(u"<strong>"_s) ? u""_s : unlessBlank(sText);
}

QString QuestTexts::remarkInLog() const
{
    constexpr int ClubName = 7;
    if (_nId != ClubName)
        return remark();
    const auto nCost = double(DataStorage::dataConfigGame()->cost_namechange);
    return remarkWith(Value::record({{u"0"_s, Conversion::currency(nCost)}}));
}

QString QuestTexts::remarkWith(const Value& oReplace) const
{
    const QString sText = GLocale::getLang(u"text_quest_"_s + _sName + u"_info"_s, oReplace);
    // Not every quest has a remark.
    return sText.startsWith(GLocale::SEPARATOR_NOT_FOUND.text()) ? u""_s : sText;
}

QString QuestTexts::picture(const Data_quest& quest)
{
    const AssetDataManager& catalogue = *AssetDataManager::getInstance();
    const QString sKey = u"quest_cat_"_s + quest.category;
    const QString sPicture = catalogue.hasData(sKey) ? catalogue.getData(sKey).sAssetName : QString();
    return sPicture.isEmpty() ? u"icons/quest.swf"_s : sPicture;
}
