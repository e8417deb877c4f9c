using Mirevale.Effects.UiParticles;
using Mirevale.Gameplay;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Hud.EndScreens;

/// <summary>Counts up the money collected in a minigame, which the player has already received, and shows any other rewards.</summary>
public class WinScreen_Minigame : WinScreen
{
    const float CountDuration = 1, ClaimInterval = 0.75f;   // seconds, real time

    public List<UIParticleSystem> RewardParticles = [];
    public Label NameText, CollectedCurrencyText;
    public MButton ClaimButton;
    public WonRewards Rewards;

    Routine? _nextRoutine;

    public override void Init()
    {
        base.Init();
        ClaimButton.OnClickEvent += () => _nextRoutine ??= Run(Claim());
    }

    public override void OnShow()
    {
        base.OnShow();
        NameText.Text = MFormat.Localize(Data.GameEnd.LevelInfo!.LocalizationKey);
        IReadOnlyList<Currency> collected = LevelController.instance.MapItemController.Collected.GetAll();
        if (collected is [var currency, ..])
            Run(CountUp(currency));
        else
            ShowCollected("0");
        RewardParticles.Burst();
        Rewards.Draw(Data.Rewards, Data.Stars.Count);
    }

    IEnumerator<After> CountUp(Currency collected)
    {
        for (float fraction = 0; fraction < 1; fraction += Clock.RealDelta / CountDuration)
        {
            ShowCollected(MFormat.CurrencyStr(new(collected.Type, (int)(fraction * collected.Amount))));
            yield return After.Frame;
        }
        ShowCollected(MFormat.CurrencyStr(collected));
        CollectedCurrencyText.Object.PunchScale(new(0.1f), 0.15f);
    }

    void ShowCollected(string text) => CollectedCurrencyText.Text = $"{MFormat.Localize("Collected")}: {text}";

    /// <summary>Claims the rewards one by one. A single reward needs no pause after it.</summary>
    IEnumerator<After> Claim()
    {
        yield return After.Routine(Run(Rewards.Claim(Rewards.Count > 1 ? ClaimInterval : 0)));
        FinishClaiming(Game.Inst.minigameManager.OnContinue ?? (static () => GoToNextLevel().Forget()));
    }

    [Template("Prefabs/UI/EndScreens/WinScreen_Minigame")]
    static SceneObject BuildScreen()
    {
        var screen = new WinScreen_Minigame
        {
            RewardParticles = ConfettiEmitters.Build(speed: 1000),
            CollectedCurrencyText = UiKit.Number().Centered(),
            Rewards = WonRewards.Build(height: 132),
        };
        screen.CollectedCurrencyText.FontSize = 44;
        SceneObject dialog = CreateDialog(screen, screen.NameText = UiKit.Title(),
            screen.CollectedCurrencyText, screen.Rewards,
            UiKit.ButtonRow(screen.ClaimButton = UiKit.Button("WinScreen.Claim", Palette.Sun, "check")));
        screen.Root.Object.Add(screen.RewardParticles.InGroup()).SiblingIndex = 1;   // behind the panel
        screen.Root.Object.Add(UiKit.Corner(Anchor.TopRight, UiKit.Currency(CurrencyType.Money)));
        return dialog;
    }
}
