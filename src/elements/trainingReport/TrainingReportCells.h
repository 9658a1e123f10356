#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class Data_v_player_master;
class GUIJersey;
class GUITalentBar;
class GUIText;
class GUI_KQ_ValueBar;

// What is particular to the report of a training day.

// A cell that shows how good the day was: its percentage, which may be more than 100.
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
    QString sText = {};
    QString sUrl = {};
    Rgb nColorBackground = 0;

    operator Value() const;
};

// A cell with a programme's white picture on its colour, and its name: a CellTrainingUnit.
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

// A cell with a footballer's jersey, and perhaps a grey icon beside it: a CellJersey.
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

// A footballer's gain by the training.
struct CellTrainingReportGain {
    QString sTextName = {};
    QString sTextStrength = {};
    // A list of the names of programmes that the footballer was good at.
    Value aPrograms = {};
    // The change of the footballer's strength.
    Value nDifference = {};
    // The footballer, whose talent is shown.
    Ref<Data_v_player_master> dataPlayer = {};

    operator Value() const;
};

// A cell with a footballer's name and strength, and below them one thing of a CellTrainingReportGain.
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

class GUIDataGridCell_TrainingReportSkills : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;
};

class GUIDataGridCell_TrainingReportStrength : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;

protected:
    void build() override;
};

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
