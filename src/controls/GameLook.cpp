#include "controls/GameLook.h"

#include "container/GUI_KQ_Container.h"
#include "container/GUI_KQ_Content.h"
#include "container/GUI_KQ_TabSheet.h"
#include "container/GUI_KQ_Window.h"
#include "controls/GUI_KQ_Button.h"
#include "controls/GUI_KQ_CheckBox.h"
#include "controls/GUI_KQ_DataGrid.h"
#include "controls/GUI_KQ_PageScrollBar.h"
#include "controls/GUI_KQ_ScrollBar.h"
#include "controls/GUI_KQ_Spinner.h"
#include "controls/GUI_KQ_Stepper.h"
#include "controls/GUI_KQ_TabSheetButton.h"
#include "controls/GUI_KQ_ValueBar.h"
#include "core/ComponentFactory.h"
#include "core/GameStyle.h"
#include "core/StyleFactory.h"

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
