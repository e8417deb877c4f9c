using Korvo.Audio;
using Mirevale.Effects.Bursts;

namespace Mirevale.LevelObjects.Turrets;

/// <summary>Shows which side a turret is on, what it is doing and how hot it is.</summary>
public class TurretVisuals : Component
{
    const float RecoilDistance = 0.08f,   // metres
        SettlingTime = 0.18f;   // seconds
    const float BlastRadius = 2.4f,   // metres
        DestroyedHeadAngle = -18;   // degrees

    static readonly Color BurntColor = Color.Parse("#8C7FA6");

    public TurretTeamStyle EnemyStyle, FriendlyStyle;
    public List<TurretSkin> Skins = [];
    public SpriteVisual BodyRend, HeadRend, IndicatorLight, HeatOverlay;
    public Gradient HeatGradient;   // from cold to overheated
    public Particles GunSmokeParticles, HitParticles, MuzzleFlash;
    public float MaxGunSmokeEmissionRate;   // puffs per second when overheated
    public TurretSearchlight Searchlight;
    public SceneObject SearchHum;   // plays while the turret is searching
    public AudioInfoSO FireAudioInfo, DestroyedAudioInfo;
    public Sprite? Scrap;

    public TurretTeamStyle Style { get; private set; }

    public void ApplySkin(bool isFriendly, TurretSkinType skin)
    {
        Style = isFriendly ? FriendlyStyle : EnemyStyle;
        (HeadRend.Sprite, IndicatorLight.Sprite, Searchlight.Color) = (Style.Head, Style.Eye, Style.Color);
        if (Skins.Count > 0)
            BodyRend.Sprite = Skins.Find(turretSkin => turretSkin.Type == skin)?.Sprite;
        ShowState(TurretState.None);
    }

    public void ShowState(TurretState state)
    {
        IndicatorLight.Color = state switch
        {
            TurretState.Searching or TurretState.Cooling => Style.SearchingColor,
            TurretState.Firing => Style.FiringColor,
            _ => Style.OffColor,
        };
        SearchHum.Active = state == TurretState.Searching;
        Searchlight.Object.Active = state is TurretState.Searching or TurretState.Firing;
        if (state == TurretState.Firing)
            AudioManager.Instance.PlayAt(FireAudioInfo, Object.Position);
        if (state == TurretState.Destroyed)
            Explode();
    }

    /// <param name="heat">0 is cold, 1 is overheated.</param>
    public void ShowHeat(float heat)
    {
        HeatOverlay.Color = HeatGradient.Evaluate(heat);
        GunSmokeParticles.Rate = MaxGunSmokeEmissionRate * heat;
    }

    public void ShowHit() => HitParticles.Play();

    public void ShowShot()
    {
        MuzzleFlash.Play();
        Tween.Stop(HeadRend.Object);
        Tween.Value(HeadRend.Object, -RecoilDistance, 0, SettlingTime, offset => HeadRend.Object.LocalPosition = new(offset, 0));
    }

    void Explode()
    {
        AudioManager.Instance.PlayAt(DestroyedAudioInfo, Object.Position);
        EffectsManager.instance.SummonParticle<ExplosionParticle>(HeadRend.Object.Position, 0, blast => blast.Show(BlastRadius, Scrap));
        HeadRend.Color = BodyRend.Color = BurntColor;
        Tween.Value(HeadRend.Object, 0, DestroyedHeadAngle, 0.4f, angle => HeadRend.Object.LocalAngle = angle).With(Ease.OutBack);
    }
}
