using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Store;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Levels;

/// <summary>Starts a level, or sells it to the player if it's still locked.</summary>
public class LevelButton : Component
{
    const float StarSize = 32;

    public MButton Button;
    public Label LevelName;
    public Image LevelIcon;
    public Color UnlockedColor;
    public Color LockedColor;
    public SceneObject LockGroup;
    public SceneObject CompletedGroup;
    public StarRow Stars;
    public Image PriceTag;
    public Image PriceIcon;
    public Label LevelPriceText;
    public SceneObject NewGroup;

    LevelData _data;
    bool _isBuying;   // clicks are ignored while the player confirms the purchase

    public LevelInfo Info { get; private set; }

    public event Action? OnBought;

    public bool IsOpen => _data.State == MapLockState.Unlocked;

    public int BestStars => _data.BestStars;

    /// <summary>Whether the player has unlocked this level but not beaten it.</summary>
    public bool IsNext => IsOpen && BestStars == 0;

    /// <summary>Whether the level is still locked, but the player can afford it.</summary>
    public bool IsAffordable => !IsOpen && EconomyManager.Inst.CanBuy(Info.Price, out _);

    /// <summary>Whether the level came with an update and hasn't been played yet.</summary>
    bool IsNew => _data.Starts <= 0 && !Game.Data.Other.ExistingLevelIds.Contains(Info.Id);

    public void Draw(LevelInfo info, LevelData data)
    {
        (Info, _data) = (info, data);
        LevelName.Text = MFormat.Localize(info.LocalizationKey);
        LevelIcon.Sprite = info.LevelIconRef;
        DrawPrice();
        NewGroup.Active = IsNew;
        ShowLock();
    }

    /// <summary>Returns whether the player meets the level's requirements. If not, tells them what's missing.</summary>
    public bool CheckRequirements()
    {
        if (Info.Requirement?.Check() is not { Success: false } failedCheck)
            return true;
        List<Sprite> images = failedCheck.MessageImage is { } image ? [image] : [];
        MessageScreen.Warning(MFormat.Localize("LevelRequirement.Message.Title"), failedCheck.Message, images, canCloseWithBackground: false);
        return false;
    }

    protected override void OnCreated()
    {
        Button.OnClickEvent += OnClick;
        this.Observe(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChanged);
    }

    void OnCurrencyChanged(Currency prev, Currency next, CurrencyChangedArgs args)
    {
        if (this.Exists())
            DrawPrice();
    }

    /// <summary>Updates the price tag, which stands out if the player can afford the level.</summary>
    void DrawPrice()
    {
        Currency price = Info.Price;
        bool canPay = EconomyManager.Inst.CanBuy(price, out _);
        PriceTag.Object.Active = Info.levelType != LevelType.tutorial;
        PriceTag.Color = canPay ? Palette.Cream : Palette.Ink;
        PriceIcon.Sprite = Game.contentManager.GetCurrencyInfo(price.Type)?.Icon;
        LevelPriceText.Text = MFormat.Amount(price.Amount);
        LevelPriceText.Color = canPay ? Palette.Ink : Palette.Muted;
    }

    void ShowLock()
    {
        CompletedGroup.Active = IsOpen;
        LockGroup.Active = !IsOpen;
        LevelIcon.Color = IsOpen ? UnlockedColor : LockedColor;
        Stars.Show(BestStars);
    }

    void OnClick()
    {
        if (_isBuying || !CheckRequirements())
            return;
        if (IsOpen)
            Game.LoadLevel(Info.Id).Forget();
        else
            Buy().Forget();
    }

    async Task Buy()
    {
        _isBuying = true;
        using var buyingGuard = new DisposableAction(() => _isBuying = false);
        string question = MFormat.Localize("purchase.level.message", MFormat.Localize(Info.LocalizationKey), MFormat.CurrencyStr(Info.Price));
        BuyResponse response = await EconomyManager.Inst.TryBuy(Info.Price, new() { ConfirmDialogText = question, GiveItem = Unlock });
        if (response.Result == BuyResult.Success && this.Exists())
            ShowPurchase();
    }

    void Unlock()
    {
        LevelManager.Inst.UnlockMap(_data);
        Game.GameEvents.OnLevelUnlocked(Info);
    }

    void ShowPurchase()
    {
        OnBought?.Invoke();
        Draw(Info, _data);
        LevelIcon.Color = LockedColor;
        LevelIcon.TweenColor(UnlockedColor, 0.5f);
        Object.PunchScale(new(0.08f), 0.5f, vibrato: 6);
    }

    internal static SceneObject Build()
    {
        var level = new LevelButton
        {
            LevelName = UiKit.Line(),
            LevelIcon = UiKit.CoverImage(),
            Stars = UiKit.Stars(StarSize),
            PriceTag = UiKit.PanelImage("pill"),
            PriceIcon = UiKit.Picture(40),
            LevelPriceText = UiKit.Heading(),
            UnlockedColor = Color.White,
            LockedColor = Palette.Locked,
            NewGroup = new("new") { UiRect.Fill(), UiKit.PictureShine().Object, UiKit.NewBadge() },
        };
        level.LockGroup = new("locked")
        {
            new SceneObject("lock") { UiRect.At(Anchor.Center, new(48, 48), new(0, 20)), UiKit.Icon("lock", 44).Object },
            new SceneObject("price")
            {
                CreateCornerRect(), level.PriceTag, new FitContent { Width = true, Height = false }, new Row { Spacing = 8, Padding = new(14, 0, 18, 0) },
                level.PriceIcon.Object, level.LevelPriceText.Object,
            },
        };
        level.CompletedGroup = new("open") { CreateCornerRect(), UiKit.PanelImage("counter"), new Row { Align = Anchor.Center }, level.Stars.Object };
        level.LevelIcon.With(level.NewGroup, level.LockGroup, level.CompletedGroup);
        level.Button = UiKit.CardButton(level, level.LevelIcon, level.LevelName);
        return level.Button.Object;

        static UiRect CreateCornerRect() => UiRect.At(Anchor.BottomRight, new(128, 48), new(-6, 6));
    }
}
