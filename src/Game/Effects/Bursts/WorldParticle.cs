namespace Mirevale.Effects.Bursts;

/// <summary>A short effect in the level that returns to its pool automatically.</summary>
public abstract class WorldParticle : EnginePoolObject
{
    const float ReferencePercent = 0.4f;   // the strength at which the effect looks like its template

    public float destroyDelay = 5;   // seconds

    /// <summary>The particles whose size and speed scale with the effect's strength, if any.</summary>
    public Particles? ps;

    readonly List<Particles> _particles = [];
    RandomRange _originalSize, _originalSpeed;

    /// <summary>Whether the pooled object survives scene changes.</summary>
    protected virtual bool IsPersistent => true;

    public void SetupParticle(Vector2 position, float rotation, float percent)
    {
        SetTransform(position, rotation);
        SetupParticle(percent);
    }

    public void SetupParticle(float percent)
    {
        if (ps != null)
            (ps.Size, ps.Speed) = (_originalSize * (percent / ReferencePercent), _originalSpeed * (percent / ReferencePercent));
    }

    public override void Create()
    {
        base.Create();
        OnSummon();
    }

    protected override void OnCreated()
    {
        if (IsPersistent)
            base.OnCreated();
        Object.GetAllInChildren(_particles);
        (_originalSize, _originalSpeed) = (ps?.Size ?? 1, ps?.Speed ?? 1);
        OnSummon();
    }

    /// <summary>Starts the effect. Called when the object is created, and whenever it's reused.</summary>
    protected virtual void OnSummon()
    {
        SetupParticle(ReferencePercent);
        foreach (Particles particles in _particles)
        {
            particles.Clear();
            particles.Play();
        }
        this.Wait(Push, destroyDelay);
    }
}
