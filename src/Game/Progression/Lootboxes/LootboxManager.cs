using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.DevTools;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Notifications;

namespace Mirevale.Progression.Lootboxes;

/// <summary>Keeps the player's lootboxes. Those that he wins wait in slots; those that are given to him stay in a list until he has opened them.</summary>
public partial class LootboxManager : Component
{
    /// <summary>Stands for no lootbox at all.</summary>
    public const string NoLootbox = "None";

    const int Seeds = 1_000_000, Reminders = 2;

    public static LootboxManager inst;

    readonly EngineLogger _log = new("LootboxManager");

    /// <summary>Of which the log has told: the menu asks for each several times a second.</summary>
    readonly HashSet<string?> _unknownIds = [];
    Task _openingGiven = Task.CompletedTask;

    public static LootboxSystemInfo Info => Game.contentManager.LootboxSystemInfo;

    /// <summary>A slot is free.</summary>
    public bool CanAddLootbox => FreeSlot != null;

    /// <summary>All slots are full, but one of them he can empty at once: what he wins meanwhile waits for it.</summary>
    public bool IsToMakeRoom => !CanAddLootbox && Inventory.Lootboxes.Exists(CanClaim);

    /// <summary>The next win brings one.</summary>
    public bool CanWinLootbox => CanAddLootbox || IsToMakeRoom;

    /// <summary>What the next win gives.</summary>
    public string PeekNextLootboxInCycle => GetInfo(Info.LootboxCycle[CycleIndex]).LootboxId;

    static InventoryData Inventory => Game.Data.Inventory;

    static int CycleIndex => Math.Max(0, Inventory.LootboxCycleIndex) % Info.LootboxCycle.Count;

    int? FreeSlot => Enumerable.Range(0, Info.SlotCount).Where(slot => Get(slot) == null).Cast<int?>().FirstOrDefault();

    [ConsoleAction(0)]
    public static void LootboxCommon() => inst.GiveAndOpenLootbox("Common");

    [ConsoleAction(0)]
    public static void LootboxRare() => inst.GiveAndOpenLootbox("Rare");

    [ConsoleAction(0)]
    public static void LootboxEpic() => inst.GiveAndOpenLootbox("Epic");

    public void Init() => inst = this;

    public LootboxData? Get(int slotId) => Inventory.Lootboxes.Find(lootbox => lootbox.SlotId == slotId);

    public LootboxInfo GetInfo(string? lootboxId)
    {
        if (Game.contentManager.LootboxInfos.Find(info => info.LootboxId == lootboxId) is { } found)
            return found;
        if (_unknownIds.Add(lootboxId))
            _log.Error($"Can't find LootboxInfo with id '{lootboxId}'!");
        return Info.FallbackLootbox;
    }

    /// <summary>The next in turn, if there is or will be room for it.</summary>
    public bool TryPopNextLootboxInCycle(out string lootboxId)
    {
        lootboxId = NoLootbox;
        if (!CheckRoom(CanWinLootbox))
            return false;
        lootboxId = PeekNextLootboxInCycle;
        Inventory.LootboxCycleIndex = (CycleIndex + 1) % Info.LootboxCycle.Count;
        return true;
    }

    /// <summary>Into the first free slot.</summary>
    public bool TryAddLootbox(string lootboxId, bool instantUnlock)
    {
        if (!CheckRoom(CanAddLootbox))
            return false;
        TimeSpan wait = instantUnlock ? TimeSpan.Zero : GetInfo(lootboxId).UnlockTime;
        Inventory.Lootboxes.Add(new() { SlotId = FreeSlot!.Value, LootboxId = lootboxId, UnlockTime = Clock.UtcNow + wait, RandomSeed = MRandom.Range(0, Seeds) });
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        Remind();
        return true;
    }

    public bool CanClaim(LootboxData lootbox) => Clock.UtcNow > UnlockTime(lootbox);

    public TimeSpan TimeToUnlock(LootboxData lootbox) => UnlockTime(lootbox) - Clock.UtcNow is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>Shows a lootbox of a slot, which keeps it until the player opens it.</summary>
    public void Claim(LootboxData lootbox) => Show(lootbox.LootboxId, () => Inventory.Lootboxes.Remove(lootbox)).Forget();

    /// <summary>It takes no slot. It is shown at once, but for who is playing at his next return to the menu.</summary>
    public void GiveAndOpenLootbox(string lootboxId)
    {
        Inventory.GivenLootboxes.Add(lootboxId);
        OpenGivenLootboxes().Forget();
    }

    /// <summary>Shows all that were given, one after the other, and none before the daily present is closed. Over when none is left, when the player goes back from one, or when he plays.</summary>
    public Task OpenGivenLootboxes()
    {
        if (_openingGiven.IsCompleted)
            _openingGiven = OpenGiven();
        return _openingGiven;

        static async Task OpenGiven()
        {
            if (Scenes.First<UIContainer<DailyScreenData>>() is { } present)
                await After.True(() => present.State.Value == UIContainerState.IsClosed);
            while (IsIdle && Inventory.GivenLootboxes.FirstOrDefault() is { } id && await Show(id, () => Inventory.GivenLootboxes.Remove(id)))
            {
            }
        }
    }

    /// <summary>
    /// The lootbox leaves its place and its prize is owed to the player in one save:
    /// whoever quits from now on gets neither another draw nor nothing. Ends when it is on the disk.
    /// </summary>
    public Task Open(Action? leave, Reward prize)
    {
        leave?.Invoke();
        while (CanAddLootbox && Inventory.WaitingLootboxes is [var next, ..])
        {
            Inventory.WaitingLootboxes.RemoveAt(0);
            TryAddLootbox(next.LootboxId!, next.InstantUnlock);
        }
        PendingRewards.Add(prize);
        StatManager.Instance.AddStat(EStat.LootboxesOpened, 1);
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        if (Inventory.Lootboxes.TrueForAll(CanClaim))
            Game.Inst.NotificationManager.CancelWithTag(NotificationTags.Lootbox);
        return Game.SaveProgress();
    }

    /// <summary>Nothing that he is playing would be covered.</summary>
    static bool IsIdle => !Game.IsChangingScene && !CampaignManager.inst.MapIsShown && (Game.IsMenu || GameSystem.inst.Exists() && GameSystem.inst.State == GameState.BeforeGameplay);

    /// <summary>Whether he has opened it.</summary>
    static Task<bool> Show(string? lootboxId, Action leave)
    {
        var isOpened = new TaskCompletionSource<bool>();
        ScreenManager.inst.Create(new LootBoxScreenData { LootboxId = lootboxId, FreeOpen = true, OnOpen = leave, OnClose = isOpened.SetResult });
        return isOpened.Task;
    }

    /// <summary>It never waits longer than its kind does.</summary>
    DateTime UnlockTime(LootboxData lootbox) => ClockSkew.Correct(ref lootbox.UnlockTime, GetInfo(lootbox.LootboxId).UnlockTime);

    bool CheckRoom(bool isThere)
    {
        if (!isThere)
            _log.Error("Can't add lootbox - no slots!");
        return isThere;
    }

    /// <summary>Once the last one is ready.</summary>
    void Remind()
    {
        string text = $"notification.Lootbox_{MRandom.Range(0, Reminders)}";
        int count = Inventory.Lootboxes.Count;
        Game.Inst.NotificationManager.Reschedule(new()
        {
            Title = MFormat.Localize($"{text}.Title", count),
            Text = MFormat.Localize($"{text}.Body", count),
            Icon = "notification_lootbox_0",
            FireTime = Inventory.Lootboxes.Max(static lootbox => lootbox.UnlockTime),
            Tag = NotificationTags.Lootbox,
        });
    }
}
