using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

public class LoseScreenData : IContainerData
{
    public GameFailure Failure;
}
