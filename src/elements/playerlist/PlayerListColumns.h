#pragma once

#include "core/storage/Settings.h"
#include "core/ui/controls/datagrid/GUIDataGridHeaderCell.h"

class Data_player;

// The columns of a squad's list. The player chooses them by groups; the server keeps his choice as the bits of one
// number. The last group, NarrowRows, has no columns: it says whether the rows are narrow. The screen, its list and the
// bubble in which he chooses share this object.
class PlayerListSettings : public Object {
public:
    using Group = KQSettings::PlayerListGroup;
    using enum KQSettings::PlayerListGroup;

    // Reads the settings of that id, which is one of KQSettings.
    explicit PlayerListSettings(const QString& sId);
    // Returns the settings as they were saved last.
    Ref<PlayerListSettings> saved() const { return make<PlayerListSettings>(_sId); }

    bool has(Group group) const { return _nMask & (1 << group); }
    void set(Group group, bool bShown);
    void save() const;

    static Literal label(Group group);

private:
    const QString _sId;
    int _nMask = 0;
};

// A column that can be chosen. all() is the table of them.
struct PlayerListColumn {
    Literal sName;
    PlayerListSettings::Group group;
    double nWidth;
    ClassCell classCell;
    // The head of the column: with bImage the path of a picture, otherwise the key of a text.
    Literal sHead;
    bool bImage;
    Literal sTooltipKey;
    std::function<Value(const Data_player&)> value;

    static const std::vector<PlayerListColumn>& all();
    ColumnParams params(bool bNarrowRows) const;
};

// Returns the colour that tells whether a skill has become better or worse within a week.
Rgb getSkillChangeColor(double nValue, double nWeeklyValue);
