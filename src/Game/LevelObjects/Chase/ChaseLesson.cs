namespace Mirevale.LevelObjects.Chase;

/// <summary>Teaches what the fight with the boss needs, on the same road: those come one after the other whom it names. Then the road ends.</summary>
public class ChaseLesson : ChaseController
{
    public Template[] Company = [];

    protected override IEnumerable<Template> Pursuers => Company;

    protected override IEnumerator<After> Chase()
    {
        yield return After.Seconds(StartDelay);
        foreach (Template pursuer in Company)
        {
            Appear(pursuer);
            yield return After.Routine(Run(FollowUntil(() => Pursuer!.IsBeaten)));
            yield return After.Routine(Run(LoseSightOfPursuer()));
        }
        MapChunkSystem.FinishWith(FinalChunkTemplate);
    }
}
