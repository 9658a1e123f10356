#include "Game_KQ.h"
#include "TestStore.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/window/Client.h"

int main(int argc, char** argv)
{
    return runClient(argc, argv, [] {
        PhoneServices::getInstance()->billing = make<TestStore>();
        // The game puts itself on the stage, which holds it from then on.
        make<Game_KQ>();
    });
}
