using Mirevale.Gameplay;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Teaches what the fight with the boss needs, on a road that ends. Those come one after the other whom it names, the last again and again.</summary>
public class ChaseLesson : ChaseController
{
    /// <summary>In seconds: his friend reminds him as often.</summary>
    const float Reminder = 5;

    public Template[] Company = [];

    /// <summary>Nobody follows him: who brings somebody along to the goal has to shoot him there.</summary>
    public ObjectiveTrigger Alone;

    /// <summary>At the end of the road; without one nobody reminds him.</summary>
    public ObjectiveTrigger? Goal;

    protected override IEnumerable<Template> Pursuers => Company;

    protected override IEnumerator<After> Chase()
    {
        Run(Remind());
        yield return After.Seconds(StartDelay);
        for (int i = 0; GameSystem.inst.Result == GameResult.None; i = Math.Min(i + 1, Company.Length - 1))
        {
            Appear(Company[i]);
            Alone.IsActivated.Value = false;
            yield return After.Routine(Run(FollowUntil(() => Pursuer!.IsBeaten)));
            Alone.IsActivated.Value = true;
            yield return After.Routine(Run(LoseSightOf(Pursuer!)));
        }
    }

    /// <summary>Who is at the goal in company hears at once why he hasn't won, and sees by what he does.</summary>
    IEnumerator<After> Remind()
    {
        yield return After.True(() => Goal is { IsActivated.Value: true });
        Patience = 0;
        while (GameSystem.inst.Result == GameResult.None)
        {
            PlayerVehicle.GetInChildren<Copilot>()!.Say("Chase.FriendsOnly");
            yield return After.Seconds(Reminder);
        }
    }
}
