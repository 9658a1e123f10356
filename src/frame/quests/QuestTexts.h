#pragma once

#include "runtime/value/Value.h"

class Data_quest;

// The texts of the language file about a quest and its tasks, which count from 0. A text that is not to be shown is
// empty.
class QuestTexts {
public:
    explicit QuestTexts(const Data_quest& quest);

    QString title() const { return get(u"label_quest_"_s); }
    QString introduction() const { return shown(get(u"text_quest_"_s)); }
    // Returns the title with the task's number.
    QString taskTitle(int nTask) const;
    QString task(int nTask) const;
    // Returns the text that the player reads when all is done.
    QString farewell() const { return info(_oReplace); }
    // Returns the same text for the place below all tasks, where it can tell what another name costs.
    QString closing() const;

    // Returns the picture of the quest's category, in one colour.
    static QString picture(const Data_quest& quest);

private:
    QString get(const QString& sPrefix, const QString& sSuffix = {}) const;
    QString info(const Value& oReplace) const;
    static QString shown(const QString& sText);

    const qint64 _nId;
    const QString _sName;
    const Value _oReplace;
};
