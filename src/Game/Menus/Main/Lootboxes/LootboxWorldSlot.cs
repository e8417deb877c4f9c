using Mirevale.Data.Records;
using Mirevale.Economy.Products;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>Holds a lootbox until the player opens it. They can pay to unlock it early.</summary>
public partial class LootboxWorldSlot : Component
{
    const float UpdateInterval = 0.5f, HopTime = 0.5f;   // seconds, real time
    const float HopHeight = 60;

    public MButton Button;
    public ButtonKey Key;
    public SceneObject KeyCap;   // shown if the lootbox is ready and the shortcut opens this slot
    public SceneObject LootboxSpawnPoint;
    public MenuLootboxView View;
    public SceneObject UnlockingGroup, ClaimGroup, EmptyGroup;

    /// <summary>Reveals the progress bar in proportion to the time waited.</summary>
    public ClipRect TimerMask;
    public Label TimerText, OpenNowText;

    LootboxData? _data;
    LootboxInfo? _info;
    double _updateTimer;
    int _shownSeconds;

    public bool IsEmpty => _data == null;

    public bool IsReady => ClaimGroup.Active;

    /// <summary>Whether the keyboard shortcut for lootboxes opens this slot. Only one slot has the shortcut at a time.</summary>
    public bool HasKey { get => Key.Enabled; set => Key.Enabled = KeyCap.Active = value; }

    static LootboxManager Manager => LootboxManager.inst;

    string Name => MFormat.FormatNameWithKey(MFormat.Localize(_info!.ProductNameLKey), HasKey ? InputSystem.GetKeyName(Key.Action) : null);

    public void Init()
    {
        Button.OnClickEvent += OnClick;
        Clear();
    }

    public void Draw(LootboxData data, LootboxInfo info)
    {
        (_data, _info, _shownSeconds) = (data, info, -1);
        View.Image.Sprite = info.Icon;
        Show(isEmpty: false);
        DrawOnUpdate();
    }

    public void Clear()
    {
        (_data, _info) = (null, null);
        Show(isEmpty: true);
        UnlockingGroup.Active = ClaimGroup.Active = false;
        View.SetReady(false);
    }

    public bool Contains(LootboxData lootbox) => _data == lootbox;

    /// <summary>Makes a new lootbox hop over from another position once the player can see it.</summary>
    public void HopInFrom(Vector2 startPosition)
    {
        UiRect rect = LootboxSpawnPoint.Get<UiRect>()!;
        LootboxSpawnPoint.Position = startPosition;
        Vector2 startShift = rect.Shift, endShift = new(0, GroundHeight);
        Run(Hop());

        IEnumerator<After> Hop()
        {
            yield return After.True(static () => !ScreenManager.inst.IsSceneCovered);
            Tween.Value(rect, 0, 1, HopTime, progress => rect.Shift = Vector2.Lerp(startShift, endShift, progress) + new Vector2(0, HopHeight * 4 * progress * (1 - progress))).With(Ease.Linear);
        }
    }

    /// <summary>Updates the countdown until the lootbox is ready to open.</summary>
    public void Tick()
    {
        if (IsEmpty || IsReady || Clock.RealNow <= _updateTimer)
            return;
        _updateTimer = Clock.RealNow + UpdateInterval;
        DrawOnUpdate();
    }

    void Show(bool isEmpty)
    {
        EmptyGroup.Active = isEmpty;
        View.Object.Active = Button.CanvasGroup!.BlocksPointer = !isEmpty;
    }

    void DrawOnUpdate()
    {
        bool isReady = Manager.CanClaim(_data!);
        UnlockingGroup.Active = !isReady;
        ClaimGroup.Active = isReady;
        View.SetReady(isReady);
        if (isReady)
            return;
        TimeSpan timeLeft = Manager.TimeToUnlock(_data!);
        if ((int)timeLeft.TotalSeconds == _shownSeconds)
            return;
        _shownSeconds = (int)timeLeft.TotalSeconds;
        float fraction = Math.Clamp((float)(timeLeft / _info!.UnlockTime), 0, 1);
        TimerText.Text = MFormat.TimeSpanStr(timeLeft);
        TimerMask.Insets = new(0, 0, fraction * TimerMask.Get<UiRect>()!.Size.X, 0);
        OpenNowText.Text = $"{MFormat.Localize("Lootbox.OpenNow")} <size=120%><color=#FFFFFF>{MFormat.CurrencyStr(Manager.OpenNowPrice(_data!))}";
    }

    void OnClick()
    {
        Tween.Complete(LootboxSpawnPoint);
        LootboxSpawnPoint.ShakeScale(new(0.1f), 0.2f).InRealTime();
        Open(_data!).Forget();
    }

    static async Task Open(LootboxData lootbox)
    {
        if (Manager.CanClaim(lootbox) || await Manager.TryUnlockNow(lootbox))
            Manager.Claim(lootbox);
    }
}
