namespace Mirevale.LevelObjects.Explosives;

/// <summary>Fireworks that hurt nobody.</summary>
public class FireworkShow : Component
{
    /// <summary>From one to the next, in game seconds.</summary>
    static readonly Vector2 BurstInterval = new(0.5f, 1.6f);

    /// <summary>Effects, of which each burst is one.</summary>
    public string[] BurstEffects = [];

    /// <summary>Of the piece of sky, in metres.</summary>
    public Vector2 AreaSize = new(24, 4);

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
