#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_v_player_master;
class GUIJersey;
class GUITalentBar;
class GUIText;
class GUI_KQ_ValueBar;

// The cells that only the report of a training day has. Each report gets new rows, so a cell gets its value only once,
// and setValue() can add pictures and texts.

// A cell with a bar for the day's efficiency in per cent, which may be more than 100.
class GUIDataGridCell_TrainingReportValueBar : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::CENTER;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUI_KQ_ValueBar> _bar;
};

struct CellTrainingUnit {
    // The programme's name, its picture and its colour.
    QString sText = {};
    QString sUrl = {};
    Rgb nColorBackground = 0;

    operator Value() const;
};

// A cell with a programme's picture, on a ground in its colour, and its name. Its value is a CellTrainingUnit.
class GUIDataGridCell_TrainingUnit : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;

protected:
    void build() override {}
};

struct CellJersey {
    Ref<Data_v_player_master> dataPlayer = {};
    QString sIconUrl = {};

    operator Value() const;
};

// A cell with a footballer's jersey. If there is an icon, it stands beside the jersey in grey. The value is a
// CellJersey.
class GUIDataGridCell_Jersey : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUIJersey> _jersey;
};

// What a footballer has gained by the training. Each of the classes below shows a part of it.
struct CellTrainingReportGain {
    QString sTextName = {};
    QString sTextStrength = {};
    // A list of the names of programmes that the footballer was good at.
    Value aPrograms = {};
    // The change of the footballer's strength.
    Value nDifference = {};
    // The footballer, for his talent.
    Ref<Data_v_player_master> dataPlayer = {};

    operator Value() const;
};

// A cell with a footballer's name and strength. Its value is a CellTrainingReportGain. Derived classes show another
// part of it below the name.
class GUIDataGridCell_TrainingReportGain : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;

protected:
    void build() override;

    Ref<GUIText> _txtName;
    Ref<GUIText> _txtStrength;
};

// Shows the programmes that the footballer was good at.
class GUIDataGridCell_TrainingReportSkills : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;
};

// Shows the strength below the name, with its change.
class GUIDataGridCell_TrainingReportStrength : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;

protected:
    void build() override;
};

// Shows how far the footballer's talent has come.
class GUIDataGridCell_TrainingReportTalent : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITalentBar> _talentBar;
};

struct AssetData;
// Returns a programme's picture, the key of its name and its colour. The record is empty if the catalogue doesn't know
// the programme.
AssetData lookOfProgram(const QString& sName);
