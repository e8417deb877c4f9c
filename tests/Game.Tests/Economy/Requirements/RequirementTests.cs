using Korvo.Stats;
using Mirevale.Economy.Requirements;
using Mirevale.Gameplay.Tricks;
using Mirevale.Online;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Economy.Requirements;

public class RequirementTests
{
    [Fact]
    public void Requirements_explain_what_is_missing()
    {
        using Play play = Menu.Open();
        ((GoogleSheetsLocalization)Game.Localization).GetLocale("en")!.values["Kills"] = @"{MY} of {TARGET}\nfoes";
        StatManager.Instance.AddStat(new BasicStat(EStat.EnemyKill, 40));
        StatManager.Instance.AddStat(new TypedStat<TrickType>(EStat.Trick, TrickType.FrontFlip, 3));
        LevelManager.Inst.GetLevelData("Level01").BestStars = 2;
        Network.ApiClient!.PlayerManager.SetPlayer(new() { Id = PlayerModel.GuestId });
        Requirement never = new Requirement_Constant { MessageText = "Never" }, always = new Requirement_Constant { Value = true };
        Requirement kills = Kills(100, CompareOperation.EqualOrGreater);
        string line = Environment.NewLine;

        (Requirement Requirement, bool Success, float Progress, string Message)[] cases =
        [
            (kills, false, 0.4f, "40 of 100\nfoes"),
            (Kills(20, CompareOperation.Greater), true, 2, ""),
            (Kills(1500, CompareOperation.Equals), false, 0, "40 of 1,500\nfoes"),
            (Kills(41, CompareOperation.Less), true, 0, ""),
            (new Requirement_TrickStat { Stat = EStat.Trick, TypedStat = TrickType.FrontFlip, Value = 3, Operation = CompareOperation.EqualOrGreater }, true, 1, ""),
            (new Requirement_TrickStat { Stat = EStat.Trick, TypedStat = TrickType.BackFlip, Value = 4, Operation = CompareOperation.Greater, LocalizationKey = "Kills" }, false, 0, "0 of 4\nfoes"),
            (new Requirement_Composite { Requirements = [kills, never] }, false, 0, $"40 of 100\nfoes{line}Never{line}"),
            (new Requirement_Composite { Operation = LogicalOperation.Or, Requirements = [never, always] }, true, 0, $"Never{line}"),
            (new Requirement_Stars { TargetStars = 8 }, false, 0.25f, "2/8 <sprite name=\"Star\">"),
            (new Requirement_Stars { TargetStars = 2 }, true, 1, ""),
            (new Requirement_CompleteLevel { LevelId = "Level01", LocalizationKey = "OK" }, false, 0, "OK"),
            (new Requirement_LoggedIn(), false, 0, "Sign in to use this."),
        ];
        foreach ((Requirement requirement, bool success, float progress, string message) in cases)
        {
            RequirementCheckResult result = requirement.Check();
            Assert.Equal((success, progress, message), (result.Success, result.Progress, result.Message));
        }
    }

    static Requirement Kills(int value, CompareOperation operation) => new Requirement_BasicStat { Stat = EStat.EnemyKill, Value = value, Operation = operation, LocalizationKey = "Kills" };
}
