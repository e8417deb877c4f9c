using Mirevale.Gameplay;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Prepares players for the boss fight. Pursuers come in the given order, and the last one keeps coming back until the level ends.</summary>
public class ChaseLesson : ChaseController
{
    const float ReminderInterval = 5;   // seconds

    public Template[] PursuerTemplates = [];

    /// <summary>An objective that is only complete while nobody is chasing the player. It forces players to defeat their pursuer before they can win.</summary>
    public ObjectiveTrigger NoPursuerObjective;

    public ObjectiveTrigger? Goal;   // at the end of the road; if null, there are no reminders

    protected override IEnumerable<Template> TemplatesToPreload => PursuerTemplates;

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

    /// <summary>Explains to players who reach the goal while being chased why they haven't won, and shows them how to shoot.</summary>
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
