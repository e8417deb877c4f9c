using Korvo.Audio;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>Falls to pieces when it has taken enough.</summary>
public class Breakable : Component, IDamagable
{
    /// <summary>At 0 from the beginning nothing breaks it.</summary>
    public float health;

    /// <summary>Of an effect; empty for none.</summary>
    public string breakParticlesName = "";
    public AudioInfoSO? breakAudioInfo;
    public SceneEvent OnBreakEvent = new();

    public virtual void TakeDamage(DamageArgs args)
    {
        if (health == 0)
            return;
        health -= args.GetDamage();
        if (health <= 0)
            Break();
    }

    public void Break()
    {
        if (breakParticlesName != "")
            FX.Particle(breakParticlesName, Object.Position, 0);
        AudioManager.Instance.PlayAt(breakAudioInfo, Object.Position);
        OnBreakEvent.Invoke();
        Object.Destroy();
    }
}
