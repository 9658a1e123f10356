#include <QApplication>
#include <QFile>

#include <gtest/gtest.h>

int main(int argc, char** argv)
{
    testing::InitGoogleTest(&argc, argv);
    // For who starts a test by hand.
    if (qEnvironmentVariableIsEmpty("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    QApplication application(argc, argv);
    if (qEnvironmentVariableIsEmpty("KQ_SHOTS"))
        qputenv("KQ_SHOTS", QFile::encodeName(QApplication::applicationDirPath()) + "/../shots");
    return RUN_ALL_TESTS();
}
