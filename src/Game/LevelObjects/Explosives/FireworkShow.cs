namespace Mirevale.LevelObjects.Explosives;

/// <summary>Fireworks that hurt nobody.</summary>
public class FireworkShow : Component
{
    /// <summary>From one to the next, in game seconds.</summary>
    static readonly Vector2 Pause = new(0.5f, 1.6f);

    /// <summary>Effects, of which each burst is one.</summary>
    public string[] Bursts = [];

    /// <summary>Of the piece of sky, in metres.</summary>
    public Vector2 Size = new(24, 4);

    protected override void OnEnabled() => Run(Show());

    IEnumerator<After> Show()
    {
        while (true)
        {
            yield return After.Seconds(MRandom.Range(Pause));
            Vector2 place = Size * new Vector2(MRandom.Range(-0.5f, 0.5f), MRandom.Range(-0.5f, 0.5f));
            FX.Particle(MRandom.GetRandom(Bursts), Object.ToWorld(place), 0);
        }
    }
}
