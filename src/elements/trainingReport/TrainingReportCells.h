#pragma once

#include "core/ui/controls/datagrid/GUIDataGridCell.h"

class GUIJersey;
class GUITalentBar;
class GUIText;
class GUI_KQ_ValueBar;

// What is particular to the report of a training day.

// How good the day was: its percentage, which may be more than 100.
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

// A programme's white picture on its colour, with its name: sText, sUrl and nColorBackground.
class GUIDataGridCell_TrainingUnit : public GUIDataGridCell {
public:
    static constexpr SortType SORT_TYPE = SortType::AsNumber;
    static constexpr Literal ALIGN = GUI_Enum_Alignment::LEFT;

    using GUIDataGridCell::GUIDataGridCell;
    void setValue(const Value& oValue) override;

protected:
    void build() override {}
};

// The dataPlayer's jersey, and perhaps a grey icon beside it: sIconUrl.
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

// A player's name and strength: sTextName and sTextStrength. Below them stands what he has gained.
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

// The programmes that he was good at: aPrograms, a list of their names.
class GUIDataGridCell_TrainingReportSkills : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;
};

// By how much he is stronger or weaker now: nDifference.
class GUIDataGridCell_TrainingReportStrength : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;

protected:
    void build() override;
};

// His dataPlayer's talent.
class GUIDataGridCell_TrainingReportTalent : public GUIDataGridCell_TrainingReportGain {
public:
    using GUIDataGridCell_TrainingReportGain::GUIDataGridCell_TrainingReportGain;
    void setValue(const Value& oValue) override;

protected:
    void build() override;

private:
    Ref<GUITalentBar> _talentBar;
};

// Of a programme by its name: picture, key of its name and colour. One that the catalogue doesn't know has none.
struct AssetData;
AssetData lookOfProgram(const QString& sName);
