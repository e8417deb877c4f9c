using Mirevale.Data.Content;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Menus.PlayModes;

namespace Mirevale.Progression.Levels;

/// <summary>Plays its level, or sells it.</summary>
public class LevelButton : Component
{
    const float StarSize = 28;

    public MButton Button;
    public Label LevelName;
    public Image LevelIcon;
    public Color UnlockedColor;
    public Color LockedColor;
    public SceneObject LockGroup;
    public StarRow Stars;
    public Label LevelPriceText;
    public SceneObject NewGroup;

    LevelData _data;

    /// <summary>The player is asked whether he wants to buy it.</summary>
    bool _isBuying;

    public LevelInfo Info { get; private set; }

    /// <summary>New is what came with an update, until it is first played.</summary>
    bool IsNew => _data.Starts <= 0 && !Game.Data.Other.ExistingLevelIds.Contains(Info.Id);

    public void Draw(LevelInfo info, LevelData data)
    {
        (Info, _data) = (info, data);
        LevelName.Text = MFormat.Localize(info.LocalizationKey);
        LevelIcon.Sprite = info.LevelIconRef;
        LevelPriceText.Text = MFormat.CurrencyStr(info.Price);
        LevelPriceText.Object.Active = info.levelType != LevelType.tutorial;
        NewGroup.Active = IsNew;
        RefreshLockLevelState(data.State);
    }

    /// <summary>False if something else must be done first, which the player is told.</summary>
    public bool CheckRequirements()
    {
        if (Info.Requirement?.Check() is not { Success: false } missing)
            return true;
        List<Sprite> images = missing.MessageImage is { } image ? [image] : [];
        MessageScreen.OK(MFormat.Localize("LevelRequirement.Message.Title"), missing.Message, images, null, canCloseWithBackground: false);
        return false;
    }

    protected override void OnCreated() => Button.OnClickEvent += OnClick;

    void RefreshLockLevelState(MapLockState lockState)
    {
        bool isOpen = lockState == MapLockState.Unlocked;
        Stars.Object.Active = isOpen;
        LockGroup.Active = !isOpen;
        LevelIcon.Color = isOpen ? UnlockedColor : LockedColor;
        Stars.Show(_data.BestStars);
    }

    void OnClick()
    {
        if (_isBuying || !CheckRequirements())
            return;
        if (_data.State == MapLockState.Unlocked)
            PlayLevel();
        else
            Buy().Forget();
    }

    void PlayLevel()
    {
        Game.LoadLevel(Info.Id).Forget();
        ScreenManager.inst.HideAllCurrent<LevelsPanel>();
        ScreenManager.inst.HideAllCurrent<PlayModeScreen>();
    }

    async Task Buy()
    {
        _isBuying = true;
        string question = MFormat.Localize("purchase.level.message", MFormat.Localize(Info.LocalizationKey), MFormat.CurrencyStr(Info.Price));
        BuyResponse answer = await EconomyManager.Inst.TryBuy(Info.Price, new() { ConfirmDialogText = question });
        _isBuying = false;
        if (answer.Result != BuyResult.Success)
            return;
        LevelManager.Inst.UnlockMap(_data);
        Game.GameEvents.OnLevelUnlocked(Info);
        if (this.Exists())
            Draw(Info, _data);
    }

    internal static SceneObject Build()
    {
        var level = new LevelButton
        {
            LevelName = Make.Line(),
            LevelIcon = Make.FillingPicture().Sized(height: 146),
            Stars = Make.Stars(size: StarSize),
            LevelPriceText = Make.Number(),
            UnlockedColor = Color.White,
            LockedColor = Paint.Grey,
            NewGroup = ((Element)Make.Tag("LevelButton.New", Paint.Sun)).Object,
        };
        level.LevelIcon.With(new SceneObject("new") { UiRect.At(Spot.TopLeft, new(72, 28), new(8, -8)), level.NewGroup });
        Image padlock = Make.Picture(StarSize);
        padlock.Sprite = Assets.Get<Sprite>("UI/icons#lock");
        level.LockGroup = Make.Row(padlock, level.LevelPriceText).Sized(height: StarSize);
        level.Button = Make.CardButton(level, level.LevelIcon, level.LevelName, level.Stars, level.LockGroup);
        return level.Button.Object;
    }
}
