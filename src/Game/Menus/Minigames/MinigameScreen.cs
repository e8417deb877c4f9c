using Mirevale.Economy.Products;
using Mirevale.Effects.UiParticles;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Minigames;

namespace Mirevale.Menus.Minigames;

/// <summary>A wheel of hidden cards that picks the next minigame.</summary>
public partial class MinigameScreen : UIContainer<MinigameScreenData>
{
    const float StartDelay = 0.5f, GrowTime = 0.4f;   // seconds, real time

    public OutlinedText Title;
    public SceneObject BeforeSpinGroup;
    public MButton SpinButton;
    public CloseButton SkipButton;   // also pressed by Escape
    public Roulette Roulette;
    public RouletteConfig RouletteConfig;
    public List<UIParticleSystem> MoneyParticles = [];
    public RouletteSlot WinningCard;   // grows until it fills the window
    public SceneObject Backdrop;   // everything behind the winning card

    readonly List<RouletteItem> _items = [];

    LevelInfo Minigame => ((RouletteItemLevel)_items[0]).LevelInfo;

    public override void Init()
    {
        SpinButton.OnClickEvent += SpinRoulette;
        SkipButton.OnClickEvent += Skip;
        GetInChildren<UIBackgroundClickMask>(includeInactive: true)!.OnClickEvent += Roulette.SpeedUp;
    }

    public override void OnShow()
    {
        SkipButton.EnableRootGO(Data.CanSkip);
        Run(SkipButton.DisableUntilInputReleased());
        _items.AddRange(Data.Minigames.Select(static minigame => new RouletteItemLevel { LevelInfo = minigame }));
        int winnerIndex = Data.ExplicitMinigameIndex >= 0 ? Data.ExplicitMinigameIndex : MRandom.Range(0, _items.Count);
        (_items[0], _items[winnerIndex]) = (_items[winnerIndex], _items[0]);   // the wheel always stops at its first card
        this.WaitFrames(() => Roulette.Init(new() { Items = _items, Config = RouletteConfig, AreItemsHidden = true, Callback = () => StartMinigame().Forget() }), 1);   // the wheel's width is only known after a frame
    }

    public override void OnHide()
    {
    }

    void SpinRoulette()
    {
        BeforeSpinGroup.Active = false;
        Roulette.Spin();
        MoneyParticles.Burst();
    }

    /// <summary>Enlarges the winning card until it fills the window, then loads the minigame.</summary>
    async Task StartMinigame()
    {
        Roulette.FadeOtherSlots();
        WinningCard.Draw(_items[0]);
        WinningCard.SetHidden(false);
        WinningCard.Object.Scale = Roulette.RewardSlot.Object.Scale;
        WinningCard.Object.Active = true;
        await After.RealSeconds(StartDelay);
        await WinningCard.Object.PunchScale(new(0.05f), 0.25f);
        await GrowWinningCard();
        if (!this.Exists())
            return;
        Backdrop.Active = false;
        SlowmotionManager.InstanceIfExist?.StopSlowmotion();
        Hide();
        Game.Inst.minigameManager.OnMinigameEnter();
        LoadingScreen.Inst.Show(Minigame.LevelIconRef);
        Game.LoadLevel(Minigame.Id).Forget();
    }

    Tween GrowWinningCard()
    {
        WinningCard.Icon.Shader = null;   // removes the rounded corners
        UiRect iconRect = WinningCard.Icon.Get<UiRect>()!;
        Vector2 scale = new(Math.Max(Root.Size.X / iconRect.Size.X, Root.Size.Y / iconRect.Size.Y));
        WinningCard.Root.TweenShift(-scale * MinigameCard.ImageCenter, GrowTime).With(Ease.InQuad);
        return WinningCard.Object.TweenScale(scale, GrowTime).With(Ease.InQuad);
    }

    void Skip()
    {
        Hide();
        Game.Inst.minigameManager.OnMinigameSkipped();
        Data.OnSkip?.Invoke();
    }
}
