namespace Mirevale.LevelObjects.Explosives;

/// <summary>Harmless fireworks in the sky.</summary>
public class FireworkShow : Component
{
    static readonly Vector2 BurstInterval = new(0.5f, 1.6f);   // minimum and maximum seconds between bursts

    public string[] BurstEffects = [];   // names of effects; each burst picks one at random
    public Vector2 AreaSize = new(24, 4);   // metres

    protected override void OnEnabled() => Run(Show());

    IEnumerator<After> Show()
    {
        while (true)
        {
            yield return After.Seconds(MRandom.Range(BurstInterval));
            Vector2 position = AreaSize * new Vector2(MRandom.Range(-0.5f, 0.5f), MRandom.Range(-0.5f, 0.5f));
            FX.Particle(MRandom.GetRandom(BurstEffects), Object.ToWorld(position), 0);
        }
    }
}
