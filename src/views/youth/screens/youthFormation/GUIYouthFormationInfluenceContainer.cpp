#include "views/youth/screens/youthFormation/GUIYouthFormationInfluenceContainer.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "game/records/DataEmployee.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

GUIYouthFormationInfluenceContainer::GUIYouthFormationInfluenceContainer(Sprite* spParent,
                                                                         const Ref<YouthFormationEditor>& editor)
    : GUI_KQ_Container(spParent),
      _editor(editor)
{}

void GUIYouthFormationInfluenceContainer::build()
{
    constexpr double Face = 90, Edge = 12, TextWidth = 130, ToTactic = 16, ToLine = 10;
    GUI_KQ_Container::build();
    setTitle(GLocale::getLang(u"label_influences"_s));
    const double h = getContainerHeight(), y = (h - Face) / 2, xText = Edge + Face + Edge;
    const auto background = make<GUI_KQ_Content>(getContainer());
    background->styleGUI_KQ_Content()->colorGradDescrBG = {{0xD1D1D1, 0xFBFBFB}, {1, 1}, {0, 255}};
    background->setSize(Face, Face);
    background->move(Edge, y);
    _portraitTrainer = make<GUIEmployeePortrait>(getContainer());
    _portraitTrainer->setSize(Face, Face);
    _portraitTrainer->move(Edge, y);

    const auto text = makeText(getContainer(), {xText, y, TextWidth}, noteText(), u"text_staffinfo_youthtrainer"_s);
    _txtSkill = makeText(getContainer(), {xText, y + text->textHeight() + Edge, TextWidth}, greyText().bold());
    _portraitTrainer->hide();

    _chkTactic = make<GUI_KQ_CheckBox>(getContainer());
    _chkTactic->setSize();
    _chkTactic->setLocaLabel(u"label_show_tactic"_s);
    _chkTactic->move(xText + TextWidth + ToTactic, (h - _chkTactic->height()) / 2);
    _chkTactic->addEventListener(ElementMouseEvent::CLICK_EVENT,
                                 {this, &GUIYouthFormationInfluenceContainer::onTactic});
    const double xLine = _chkTactic->x() - ToLine;
    Pen(getContainer()).drawEmbossLine(xLine, y, xLine, y + Face, Pen::Vertical);

    _editor->addEventListener(YouthFormationEditor::CHANGED, {this, &GUIYouthFormationInfluenceContainer::onEditor});
}

void GUIYouthFormationInfluenceContainer::onEditor()
{
    if (!_editor->bIsOpen())
        return;
    const Ref<Data_employee>& trainer = _editor->config()->youth_trainer;
    if (std::exchange(_trainer, trainer) == trainer)
        return;
    _portraitTrainer->bIsVisible(bool(trainer));
    _txtSkill->bIsVisible(bool(trainer));
    if (!trainer)
        return;
    _txtSkill->setLocaText(u"label_strengthvalue"_s, Value::record({{u"0"_s, QString::number(trainer->skill)}}));
    _portraitTrainer->setData(*trainer->v_employee_portrait);
}

void GUIYouthFormationInfluenceContainer::onTactic() { _editor->showTactic(_chkTactic->bIsSelected()); }
