using Korvo.Audio;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>A box that launches its rockets when it explodes.</summary>
public class Explosive_FireworkBox : Explosive
{
    public List<Explosive_FireworkRocket> rockets = [];
    public AudioInfoSO fireworkAudioInfo;

    public override void Detonate()
    {
        if (Game.IsMapEditor || detonated)
            return;
        AudioManager.Instance.PlayAt(fireworkAudioInfo, Object.Position);
        foreach (Explosive_FireworkRocket rocket in rockets)
        {
            rocket.Object.SetParent(null);
            rocket.Fire();
        }
        base.Detonate();
    }
}
