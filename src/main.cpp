#include "Game_KQ.h"
#include "TestStore.h"
#include "runtime/services/PhoneServices.h"
#include "runtime/window/Client.h"

int main(int argc, char** argv)
{
    return runClient(argc, argv, [] {
        // A desktop has no phone's store, so this one sells the stars. It takes no money.
        PhoneServices::getInstance()->billing = make<TestStore>();
        // The game puts itself on the stage, which holds it from then on.
        make<Game_KQ>();
    });
}
