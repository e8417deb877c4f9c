namespace Mirevale.Gameplay.Cheats;

public class CheatsScreenData : IContainerData
{
    /// <summary>Cheats don't work in this level yet: all that can be done is to read why.</summary>
    public bool IsBlocked;

    public string BlockedText = "";

    /// <summary>Before the notice closes the screen.</summary>
    public Action? BlockClickAction;
}
