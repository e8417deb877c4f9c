using Korvo.Stats;
using Mirevale.Data.Records;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Notifications;

namespace Mirevale.Progression.Lootboxes;

/// <summary>Manages the player's lootboxes. Won lootboxes wait in slots, while gifts stay in a separate list until they're opened.</summary>
public partial class LootboxManager : Component
{
    public const string NoLootbox = "None";   // the ID for wins without a lootbox

    const int SeedCount = 1_000_000, ReminderTextCount = 2;

    public static LootboxManager inst;

    readonly EngineLogger _log = new("LootboxManager");

    /// <summary>Unknown IDs that have already been logged. Without this, the menu would log them several times a second.</summary>
    readonly HashSet<string?> _reportedUnknownIds = [];
    Task _openingTask = Task.CompletedTask;

    public static LootboxSystemInfo Info => Game.contentManager.LootboxSystemInfo;
    public bool CanAddLootbox => FreeSlot != null;

    /// <summary>Whether all slots are full but the player can free one by opening a lootbox. In that case, a newly won lootbox waits for the free slot.</summary>
    public bool CanFreeSlot => !CanAddLootbox && Inventory.Lootboxes.Exists(CanClaim);

    /// <summary>Whether the player can get a lootbox for the next win.</summary>
    public bool CanWinLootbox => CanAddLootbox || CanFreeSlot;

    /// <summary>The ID of the lootbox for the next win.</summary>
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
        if (_reportedUnknownIds.Add(lootboxId))
            _log.Error($"Can't find LootboxInfo with id '{lootboxId}'!");
        return Info.FallbackLootbox;
    }

    /// <summary>Returns the next lootbox in the cycle and advances the cycle. If there's no room for another lootbox, returns false.</summary>
    public bool TryPopNextLootboxInCycle(out string lootboxId)
    {
        lootboxId = NoLootbox;
        if (!LogIfFull(CanWinLootbox))
            return false;
        lootboxId = PeekNextLootboxInCycle;
        Inventory.LootboxCycleIndex = (CycleIndex + 1) % Info.LootboxCycle.Count;
        return true;
    }

    /// <summary>Puts a lootbox into the first free slot. Returns false if all slots are full.</summary>
    public bool TryAddLootbox(string lootboxId, bool instantUnlock)
    {
        if (!LogIfFull(CanAddLootbox))
            return false;
        TimeSpan wait = instantUnlock ? TimeSpan.Zero : GetInfo(lootboxId).UnlockTime;
        Inventory.Lootboxes.Add(new() { SlotId = FreeSlot!.Value, LootboxId = lootboxId, UnlockTime = Clock.UtcNow + wait, RandomSeed = MRandom.Range(0, SeedCount) });
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        ScheduleReminder();
        return true;
    }

    public bool CanClaim(LootboxData lootbox) => Clock.UtcNow > GetUnlockTime(lootbox);

    public TimeSpan TimeToUnlock(LootboxData lootbox) => GetUnlockTime(lootbox) - Clock.UtcNow is var remaining && remaining > TimeSpan.Zero ? remaining : TimeSpan.Zero;

    /// <summary>Shows the lootbox in a slot. It stays there until the player opens it.</summary>
    public void Claim(LootboxData lootbox) => ShowLootbox(lootbox.LootboxId, () => Inventory.Lootboxes.Remove(lootbox)).Forget();

    /// <summary>Gives the player a lootbox that doesn't need a slot. It opens immediately or, during a level, once the player returns to the menu.</summary>
    public void GiveAndOpenLootbox(string lootboxId)
    {
        Inventory.GivenLootboxes.Add(lootboxId);
        OpenGivenLootboxes().Forget();
    }

    /// <summary>Shows all gifts one by one, after the daily reward. Stops if the player closes a gift without opening it, or starts a level.</summary>
    public Task OpenGivenLootboxes()
    {
        if (_openingTask.IsCompleted)
            _openingTask = OpenGiven();
        return _openingTask;

        static async Task OpenGiven()
        {
            if (Scenes.First<UIContainer<DailyScreenData>>() is { } dailyScreen)
                await After.True(() => dailyScreen.State.Value == UIContainerState.IsClosed);
            while (CanShowLootbox && Inventory.GivenLootboxes.FirstOrDefault() is { } id && await ShowLootbox(id, () => Inventory.GivenLootboxes.Remove(id)))
            {
            }
        }
    }

    /// <summary>Removes an opened lootbox and adds its prize to the pending rewards. Both go into the same save, so quitting can't change or lose the prize.</summary>
    public Task Open(Action? removeLootbox, Reward prize)
    {
        removeLootbox?.Invoke();
        while (CanAddLootbox && Inventory.WaitingLootboxes is [var lootbox, ..])
        {
            Inventory.WaitingLootboxes.RemoveAt(0);
            TryAddLootbox(lootbox.LootboxId!, lootbox.InstantUnlock);
        }
        PendingRewards.Add(prize);
        StatManager.Instance.AddStat(EStat.LootboxesOpened, 1);
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        if (Inventory.Lootboxes.TrueForAll(CanClaim))
            Game.Inst.NotificationManager.CancelWithTag(NotificationTags.Lootbox);
        return Game.SaveProgress();
    }

    /// <summary>Whether a lootbox can appear without interrupting the player.</summary>
    static bool CanShowLootbox => !Game.IsChangingScene && !CampaignManager.inst.MapIsShown && (Game.IsMenu || GameSystem.inst.Exists() && GameSystem.inst.State == GameState.BeforeGameplay);

    /// <summary>Shows a lootbox and returns whether the player has opened it.</summary>
    static Task<bool> ShowLootbox(string? lootboxId, Action removeLootbox)
    {
        var isOpened = new TaskCompletionSource<bool>();
        ScreenManager.inst.Create(new LootBoxScreenData { LootboxId = lootboxId, FreeOpen = true, OnOpen = removeLootbox, OnClose = isOpened.SetResult });
        return isOpened.Task;
    }

    /// <summary>Returns when a lootbox unlocks (UTC). The wait never exceeds its normal length, even if the system clock was changed.</summary>
    DateTime GetUnlockTime(LootboxData lootbox) => ClockSkew.CorrectTime(ref lootbox.UnlockTime, GetInfo(lootbox.LootboxId).UnlockTime);

    bool LogIfFull(bool hasRoom)
    {
        if (!hasRoom)
            _log.Error("Can't add lootbox - no slots!");
        return hasRoom;
    }

    /// <summary>Schedules a notification for when the last lootbox unlocks.</summary>
    void ScheduleReminder()
    {
        string text = $"notification.Lootbox_{MRandom.Range(0, ReminderTextCount)}";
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
