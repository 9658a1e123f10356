#include "core/storage/Settings.h"
#include "core/style/Style.h"
#include "core/ui/view/GUIView.h"
#include "runtime/base/Chance.h"
#include "runtime/base/Single.h"
#include "runtime/storage/StorageFile.h"
#include "runtime/text/PhoneLanguage.h"
#include "support/Record.h"

#include <QApplication>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

// Each test is the first one on a device that knows no player yet.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo& test) override
    {
        // Writes down what the test sees and sends, for "make compare".
        record::begin(QString::fromUtf8(test.test_suite_name()) + u'.' + QString::fromUtf8(test.name()));
        // The same seed for each test, so that each run is the same game.
        chance().seed();
        PhoneLanguage::pretended = u"en_US"_s;
        _device.emplace();
        StorageFile::folder(_device->path());
    }
    void OnTestEnd(const testing::TestInfo&) override
    {
        record::end();
        endSingles();
        // Global values that only tests ever change.
        GUIView::DESTROY_SCREENS_IMMEDIATE = true;
        Settings::bHasEffects = Settings::DEBUG_SHOW_LANG_IDS = false;
        Style::init({});
        _device.reset();
    }

    std::optional<QTemporaryDir> _device;
};

} // namespace

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    // Set here for a developer who starts a test by hand.
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    // The programs that tests start speak English on every machine, too.
    qputenv("LC_ALL", "C.UTF-8");
    QApplication application(argc, argv);
    if (qEnvironmentVariableIsEmpty("KQ_SHOTS"))
        qputenv("KQ_SHOTS", QFile::encodeName(QApplication::applicationDirPath()) + "/../shots");
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}
