using Korvo.Audio;

namespace Mirevale.Ui.Effects;

/// <summary>The music makes room for it.</summary>
public class ExplosionParticle : WorldParticle
{
    protected override void OnSummon()
    {
        base.OnSummon();
        AudioManager.Instance.SinkMusic();
    }
}
