using Korvo.Audio;
using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>Shows whose friend a turret is, what it has in mind, and how hot it is.</summary>
public class TurretFace : Component
{
    /// <summary>In metres, and in game seconds until the gun has settled after a shot.</summary>
    const float Recoil = 0.08f, SettlingTime = 0.18f;

    /// <summary>In metres, when it blows up, and by how many degrees its head hangs from then on.</summary>
    const float BlastRadius = 2.4f, Hanging = -18;

    static readonly Color Burnt = Color.Parse("#8C7FA6");

    public TurretSide Foe, Friend;
    public List<TurretSkin> Skins = [];
    public SpriteVisual BodyRend, HeadRend, IndicatorLight, HeatOverlay;

    /// <summary>From cold to too hot.</summary>
    public Gradient HeatGradient;
    public Particles GunSmokeParticles, HitParticles, MuzzleFlash;

    /// <summary>At full heat, in puffs a second.</summary>
    public float MaxGunSmokeEmissionRate;
    public TurretView View;

    /// <summary>Heard while it looks around.</summary>
    public SceneObject SearchHum;
    public AudioInfoSO FireAudioInfo, DestroyedAudioInfo;
    public Sprite? Scrap;

    public TurretSide Side { get; private set; }

    public void Dress(bool isFriendly, TurretSkinType skin)
    {
        Side = isFriendly ? Friend : Foe;
        (HeadRend.Sprite, IndicatorLight.Sprite, View.Color) = (Side.Head, Side.Eye, Side.Color);
        if (Skins.Count > 0)
            BodyRend.Sprite = Skins.Find(each => each.Type == skin)?.Sprite;
        Show(TurretState.None);
    }

    public void Show(TurretState state)
    {
        IndicatorLight.Color = state switch
        {
            TurretState.Searching or TurretState.Cooling => Side.SearchingColor,
            TurretState.Firing => Side.FiringColor,
            _ => Side.OffColor,
        };
        SearchHum.Active = state == TurretState.Searching;
        View.Object.Active = state is TurretState.Searching or TurretState.Firing;
        if (state == TurretState.Firing)
            AudioManager.Instance.PlayAt(FireAudioInfo, Object.Position);
        if (state == TurretState.Destroyed)
            BlowUp();
    }

    /// <param name="heat">At 1 it can't fire.</param>
    public void ShowHeat(float heat)
    {
        HeatOverlay.Color = HeatGradient.At(heat);
        GunSmokeParticles.Rate = MaxGunSmokeEmissionRate * heat;
    }

    public void ShowHit() => HitParticles.Play();

    public void ShowShot()
    {
        MuzzleFlash.Play();
        Tween.Stop(HeadRend.Object);
        Tween.Value(HeadRend.Object, -Recoil, 0, SettlingTime, back => HeadRend.Object.LocalPosition = new(back, 0));
    }

    void BlowUp()
    {
        AudioManager.Instance.PlayAt(DestroyedAudioInfo, Object.Position);
        EffectsManager.instance.SummonParticle<ExplosionParticle>(HeadRend.Object.Position, 0, blast => blast.Show(BlastRadius, Scrap));
        HeadRend.Color = BodyRend.Color = Burnt;
        Tween.Value(HeadRend.Object, 0, Hanging, 0.4f, angle => HeadRend.Object.LocalAngle = angle).With(Ease.OutBack);
    }
}
