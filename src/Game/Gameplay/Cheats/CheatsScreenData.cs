namespace Mirevale.Gameplay.Cheats;

public class CheatsScreenData : IContainerData
{
    /// <summary>Whether to show only a notice because cheats aren't available in this level yet.</summary>
    public bool IsBlocked;

    public string BlockedText = "";

    /// <summary>Called when the player dismisses the notice, before the screen closes.</summary>
    public Action? BlockClickAction;
}
