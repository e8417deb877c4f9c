using Mirevale.Data.Records;
using Mirevale.Economy.Products;
using Mirevale.Progression.Lootboxes;

namespace Mirevale.Menus.Main.Lootboxes;

/// <summary>Room for one lootbox, which waits until it is ready or the player pays to open it at once.</summary>
public partial class LootboxWorldSlot : Component
{
    /// <summary>In real seconds.</summary>
    const float UpdateInterval = 0.5f, HopTime = 0.5f;

    const float HopHeight = 60;

    public MButton Button;
    public ButtonKey Key;

    /// <summary>Seen on one that is ready.</summary>
    public SceneObject KeyCap;
    public SceneObject LootboxSpawnPoint;
    public MenuLootboxView View;
    public SceneObject UnlockingGroup, ClaimGroup, EmptyGroup;

    /// <summary>Over the bar: shows as much of it as has been waited.</summary>
    public ClipRect TimerMask;
    public Label TimerText, OpenNowText;

    LootboxData? _data;
    LootboxInfo? _info;
    double _updateTimer;
    int _shownSeconds;

    public bool IsEmpty => _data == null;

    public bool IsReady => ClaimGroup.Active;

    /// <summary>Only one of them has it.</summary>
    public bool HasKey { get => Key.Enabled; set => Key.Enabled = KeyCap.Active = value; }

    static LootboxManager Manager => LootboxManager.inst;

    string Name => MFormat.NameAndKey(MFormat.Localize(_info!.ProductNameLKey), HasKey ? InputSystem.KeyNameOf(Key.Action) : null);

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

    /// <summary>The box that it gets hops in from there, as soon as the player can see it.</summary>
    public void HopInFrom(Vector2 from)
    {
        UiRect place = LootboxSpawnPoint.Get<UiRect>()!;
        LootboxSpawnPoint.Position = from;
        Vector2 start = place.Shift, end = new(0, GroundHeight);
        Run(Hop());

        IEnumerator<After> Hop()
        {
            yield return After.True(static () => !ScreenManager.inst.IsSceneCovered);
            Tween.Value(place, 0, 1, HopTime, progress => place.Shift = Vector2.Lerp(start, end, progress) + new Vector2(0, HopHeight * 4 * progress * (1 - progress))).With(Ease.Linear);
        }
    }

    /// <summary>Once ready, it stays so.</summary>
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
        TimeSpan left = Manager.TimeToUnlock(_data!);
        if ((int)left.TotalSeconds == _shownSeconds)
            return;
        _shownSeconds = (int)left.TotalSeconds;
        float fraction = Math.Clamp((float)(left / _info!.UnlockTime), 0, 1);
        TimerText.Text = MFormat.TimeSpanStr(left);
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
