namespace Mirevale.Effects.Bursts;

/// <summary>A short effect in the world that goes back to its pool by itself.</summary>
public abstract class WorldParticle : EnginePoolObject
{
    /// <summary>At this percentage it is as large and fast as its template says.</summary>
    const float ReferencePercent = 0.4f;

    public float destroyDelay = 5;

    /// <summary>What grows with the force of what happened; none if it is always the same.</summary>
    public Particles? ps;

    readonly List<Particles> _particles = [];
    RandomRange _originalSize, _originalSpeed;

    /// <summary>Whether it outlives the scene.</summary>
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

    /// <summary>It is seen from now on.</summary>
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
