using Korvo.Stats;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;

namespace Mirevale.Tests.Progression.Levels;

public class LevelTypeTests
{
    [Theory]
    [InlineData(LevelType.parkour, "shop, props, pause, deeds count")]
    [InlineData(LevelType.CustomMap, "shop, props, pause")]
    [InlineData(LevelType.CampaignLevel, "pause, deeds count")]
    [InlineData(LevelType.Minigame, "shop, pause, deeds count")]
    [InlineData(LevelType.tutorial, "shop, deeds count")]
    public void Levels_follow_the_rules_of_their_type(LevelType type, string rules)
    {
        using Play play = Play.Start();
        Game.contentManager.LevelInfos.Find(level => level.Id == "Test_Objectives")!.levelType = type;
        Game.LoadLevel("Test_Objectives").Forget();
        play.Until(() => GameSystem.inst.Exists() && Game.gameMode is { IsRunning: true });
        BeforeStartUI start = GameUI.Inst.BeforeStart;
        int kills = Kills();
        StatManager.Instance.AddStat(EStat.EnemyKill, 1);
        (string Rule, bool Holds)[] seen =
        [
            ("shop", start.ShopMenuButton.Root.Object.ActiveInScene),
            ("props", start.PropsModeButton.Root.Object.ActiveInScene),
            ("pause", GameplayUI.inst.PauseButton.Root.Object.ActiveInScene),
            ("deeds count", Kills() > kills),
        ];
        Assert.Equal(rules, string.Join(", ", seen.Where(static rule => rule.Holds).Select(static rule => rule.Rule)));

        static int Kills() => StatManager.Instance.GetBasic(EStat.EnemyKill).Value;
    }
}
