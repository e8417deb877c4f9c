using Mirevale.Gameplay;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Teaches what the fight with the boss needs, on a road that ends. Those come one after the other whom it names, the last again and again.</summary>
public class ChaseLesson : ChaseController
{
    /// <summary>In seconds: his friend reminds him as often.</summary>
    const float ReminderInterval = 5;

    public Template[] PursuerTemplates = [];

    /// <summary>Nobody follows him: who brings somebody along to the goal has to shoot him there.</summary>
    public ObjectiveTrigger NoPursuerObjective;

    /// <summary>At the end of the road; without one nobody reminds him.</summary>
    public ObjectiveTrigger? Goal;

    protected override IEnumerable<Template> Pursuers => PursuerTemplates;

    protected override IEnumerator<After> Chase()
    {
        Run(RemindPlayer());
        yield return After.Seconds(StartDelay);
        for (int i = 0; GameSystem.inst.Result == GameResult.None; i = Math.Min(i + 1, PursuerTemplates.Length - 1))
        {
            SpawnPursuer(PursuerTemplates[i]);
            NoPursuerObjective.IsActivated.Value = false;
            yield return After.Routine(Run(FollowUntil(() => Pursuer!.IsBeaten)));
            NoPursuerObjective.IsActivated.Value = true;
            yield return After.Routine(Run(RemoveWhenOutOfSight(Pursuer!)));
        }
    }

    /// <summary>Who is at the goal in company hears at once why he hasn't won, and sees by what he does.</summary>
    IEnumerator<After> RemindPlayer()
    {
        yield return After.True(() => Goal is { IsActivated.Value: true });
        WeaponHintDelay = 0;
        while (GameSystem.inst.Result == GameResult.None)
        {
            PlayerVehicle.GetInChildren<Copilot>()!.Say("Chase.FriendsOnly");
            yield return After.Seconds(ReminderInterval);
        }
    }
}
