using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>What scripts can ask of the player's lootboxes and tell them.</summary>
static class LootboxCommands
{
    /// <summary>For each slot what is in it, and for how many more seconds it is locked.</summary>
    [Probe("lootbox.slots")]
    static string Slots => string.Join(' ', Enumerable.Range(0, LootboxManager.Info.SlotCount).Select(static slot =>
        Manager.Get(slot) is { } lootbox ? $"{lootbox.LootboxId}:{Manager.TimeToUnlock(lootbox).TotalSeconds:0}" : "-"));

    [Probe("lootbox.state")]
    static LootboxScreenState State => Screen?.ScreenState.Value ?? LootboxScreenState.None;

    /// <summary>What the open one brings, once that is decided.</summary>
    [Probe("lootbox.prize")]
    static string Prize => $"{Screen?.Reward}";

    /// <summary>The open one; another may just be fading away.</summary>
    internal static LootBoxScreen? Screen => Scenes.All<LootBoxScreen>().Find(static screen => screen.IsOpen);

    static LootboxManager Manager => LootboxManager.inst;

    /// <summary>Ready, in a slot.</summary>
    [Command("lootbox.add")]
    static void Add(string id)
    {
        if (!Manager.TryAddLootbox(id, instantUnlock: true))
            throw new PlayFailedException("All slots are full.");
    }

    /// <summary>As a tap on a ready one.</summary>
    [Command("lootbox.open")]
    static void Open(int slot)
    {
        if (Manager.Get(slot) is not { } lootbox || Manager.TimeToUnlock(lootbox) > TimeSpan.Zero)
            throw new PlayFailedException($"No lootbox is ready in slot {slot}.");
        Manager.Claim(lootbox);
    }
}
