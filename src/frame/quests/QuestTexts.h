#pragma once

#include "runtime/value/Value.h"

class Data_quest;

// The texts of the language file about a quest and its tasks, which count from 0. Where there is nothing to show, the
// text is empty.
class QuestTexts {
public:
    explicit QuestTexts(const Data_quest& quest);

    QString title() const { return get(u"label_quest_"_s); }
    // Returns the quest's introduction, which may have bold words in it.
    QString introduction() const { return unlessBlank(get(u"text_quest_"_s)); }
    // Returns the title with the task's number.
    QString taskTitle(int nTask) const;
    QString task(int nTask) const;
    // Returns the text that the player reads when all tasks are done.
    QString remark() const { return remarkWith(_oReplace); }
    // Returns the same text for the log, where it stands below the tasks. In the quest about the club's name it also
    // says there what another name would cost.
    QString remarkInLog() const;

    // Returns the picture of the quest's category, in one colour.
    static QString picture(const Data_quest& quest);

private:
    // Returns the text whose key is the quest's name between these two.
    QString get(const QString& sPrefix, const QString& sSuffix = {}) const;
    // Returns the remark with these values in it.
    QString remarkWith(const Value& oReplace) const;
    // The language file has a blank where a text is missing.
    static QString unlessBlank(const QString& sText) { return sText.size() > 1 ? sText : u""_s; }

    const qint64 _nId;
    const QString _sName;
    // The values for the placeholders in the quest's texts.
    const Value _oReplace;
};
