using Mirevale.Gameplay;
using Mirevale.LevelObjects.Goals;

namespace Mirevale.LevelObjects.Chase;

/// <summary>Teaches what the fight with the boss needs, on a road that ends. Those come one after the other whom it names, the last again and again.</summary>
public class ChaseLesson : ChaseController
{
    public Template[] Company = [];

    /// <summary>Nobody follows him: who brings somebody along to the goal has to shoot him there.</summary>
    public ObjectiveTrigger Alone;

    protected override IEnumerable<Template> Pursuers => Company;

    protected override IEnumerator<After> Chase()
    {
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
}
