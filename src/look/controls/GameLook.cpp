#include "look/controls/GameLook.h"

#include "core/style/ComponentFactory.h"
#include "core/style/GameStyle.h"
#include "core/style/StyleFactory.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/GUI_KQ_PageScrollBar.h"
#include "look/controls/GUI_KQ_ScrollBar.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "look/controls/GUI_KQ_TabSheetButton.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Content.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "look/panels/GUI_KQ_Window.h"

void initGameLook()
{
    Style::init(GameStyle::metrics());
    ComponentFactory::init({.button = classOf<GUI_KQ_Button>(),
                            .checkBox = classOf<GUI_KQ_CheckBox>(),
                            .container = classOf<GUI_KQ_Container>(),
                            .content = classOf<GUI_KQ_Content>(),
                            .datagrid = classOf<GUI_KQ_DataGrid>(),
                            .pageScrollBar = classOf<GUI_KQ_PageScrollBar>(),
                            .scrollBar = classOf<GUI_KQ_ScrollBar>(),
                            .spinner = classOf<GUI_KQ_Spinner>(),
                            .stepper = classOf<GUI_KQ_Stepper>(),
                            .tabSheetButton = classOf<GUI_KQ_TabSheetButton>(),
                            .valueBar = classOf<GUI_KQ_ValueBar>(),
                            .window = classOf<GUI_KQ_Window>()});
    StyleFactory::init({.dataGrid = &GUI_KQ_DataGrid::createStyle,
                        .pageScrollBar = &GUI_KQ_PageScrollBar::createStyle,
                        .stepper = &GUIStepper::createStyle,
                        .tabSheet = &GUI_KQ_TabSheet::createStyle});
}
