namespace Mirevale.Progression.Lootboxes;

public class LootBoxScreenData : IContainerData
{
    public string? LootboxId;

    /// <summary>Opening it costs nothing.</summary>
    public bool FreeOpen;

    /// <summary>Takes it from where it was kept, once it is opened.</summary>
    public Action? OnOpen;

    /// <summary>Told whether it was opened.</summary>
    public Action<bool>? OnClose;
}
