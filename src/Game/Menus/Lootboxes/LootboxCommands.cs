using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>Script commands for lootboxes.</summary>
static class LootboxCommands
{
    /// <summary>The lootbox in each slot and how many seconds it still takes to unlock, e.g. "Common:3600 - - -".</summary>
    [Probe("lootbox.slots")]
    static string Slots => string.Join(' ', Enumerable.Range(0, LootboxManager.Info.SlotCount).Select(static slot =>
        Manager.Get(slot) is { } lootbox ? $"{lootbox.LootboxId}:{Manager.TimeToUnlock(lootbox).TotalSeconds:0}" : "-"));

    [Probe("lootbox.state")]
    static LootboxScreenState State => Screen?.ScreenState.Value ?? LootboxScreenState.None;

    /// <summary>The prize in the opened lootbox, or an empty string if none has been opened.</summary>
    [Probe("lootbox.prize")]
    static string Prize => $"{Screen?.Reward}";

    /// <summary>The open lootbox screen, if any. Ignores screens that are still fading out.</summary>
    internal static LootBoxScreen? Screen => Scenes.All<LootBoxScreen>().Find(static screen => screen.IsOpen);

    static LootboxManager Manager => LootboxManager.inst;

    /// <summary>Adds a lootbox that's ready to open.</summary>
    [Command("lootbox.add")]
    static void Add(string id)
    {
        if (!Manager.TryAddLootbox(id, instantUnlock: true))
            throw new PlayFailedException("All slots are full.");
    }

    [Command("lootbox.open")]
    static void Open(int slot)
    {
        if (Manager.Get(slot) is not { } lootbox || Manager.TimeToUnlock(lootbox) > TimeSpan.Zero)
            throw new PlayFailedException($"No lootbox is ready in slot {slot}.");
        Manager.Claim(lootbox);
    }
}
