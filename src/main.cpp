#include "Game_KQ.h"
#include "runtime/window/Client.h"

int main(int argc, char** argv)
{
    return runClient(argc, argv, [] { make<Game_KQ>(); });
}
