namespace Mirevale.Progression.Lootboxes;

public class LootBoxScreenData : IContainerData
{
    public string? LootboxId;
    public bool FreeOpen;

    /// <summary>Called when the player opens the lootbox, to remove it from its slot.</summary>
    public Action? OnOpen;

    /// <summary>Called when the screen closes, with true if the player has opened the lootbox.</summary>
    public Action<bool>? OnClose;
}
