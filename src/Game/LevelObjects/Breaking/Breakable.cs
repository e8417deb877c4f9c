using Korvo.Audio;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Breaking;

/// <summary>Breaks the object once it has taken enough damage.</summary>
public class Breakable : Component, IDamagable
{
    public float health;   // 0 makes the object unbreakable
    public string breakParticlesName = "";   // name of an effect, or empty for none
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
