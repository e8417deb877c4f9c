using Korvo.Audio;
using Mirevale.Data.AssetRefs;
using Mirevale.Effects.UiParticles;
using Mirevale.Gameplay;

namespace Mirevale.Hud.EndScreens;

/// <summary>A star on the win screen. If the player has earned it, it lands on its grey outline.</summary>
public class LevelStarDrawer : Component
{
    public Image BackgroundImage;
    public Image FullImage;
    public Animator Animator;

    /// <summary>Says what the star is for, and lights up when it lands.</summary>
    public Label Caption;
    public Label BottomText;
    public UIParticleSystem Sparks;
    public AudioInfoSO LandAudio;

    Action? _onAnimationEnded;

    public LevelStarType StarType { get; private set; }

    /// <param name="delay">How long until the star appears, in seconds (real time).</param>
    /// <param name="callback">Called when the star has landed.</param>
    public void Draw(LevelStarType type, bool isEarned, float delay = 0, Action? callback = null)
    {
        StarType = type;
        BackgroundImage.Sprite = MAssets.GetSprite($"UI/star_{type}_gray");
        FullImage.Sprite = MAssets.GetSprite($"UI/star_{type}_color");
        Caption.Color = BottomText.Color = Palette.Muted;
        Animator.Play("BeforeShow");
        if (!isEarned)
            return;
        _onAnimationEnded = callback;
        this.WaitRealtime(() => Animator.Play("Show"), delay);
    }

    [SceneCall]
    public void OnAnimationEnded()
    {
        Caption.Color = BottomText.Color = Palette.Cream;
        Sparks.Spawn(8);
        AudioManager.Instance.Play2D(LandAudio);
        Action? callback = _onAnimationEnded;
        _onAnimationEnded = null;
        callback?.Invoke();
    }

    [Template("Prefabs/UI/LevelStar")]
    internal static SceneObject Build()
    {
        var star = new LevelStarDrawer
        {
            BackgroundImage = new() { KeepsAspect = true, CatchesPointer = false },
            FullImage = new() { KeepsAspect = true, CatchesPointer = false },
            Animator = new() { Motions = Assets.Get<MotionSet>("UI/Motions/Star") },
            Caption = UiKit.Body().Centered(),
            BottomText = UiKit.Body().Centered(),
            Sparks = CreateSparks(),
            LandAudio = AudioInfoSO.Get("Star"),
        };
        return new("star")
        {
            star, star.Animator, UiKit.PanelImage("card"), new LayoutSize(0, 192), new Column { Padding = new(10, 14), Align = Anchor.Top },
            UiKit.CenteredRow(new SceneObject("sign")
            {
                new LayoutSize(116, 116),
                new SceneObject("background") { star.BackgroundImage },
                new SceneObject("ring") { new Image { Sprite = Assets.Get<Sprite>("FX/effects#ring"), CatchesPointer = false } },
                new SceneObject("sparks") { star.Sparks.Root, star.Sparks.Graphic, star.Sparks },
                new SceneObject("full") { star.FullImage },
            }),
            star.Caption.Object,
            star.BottomText.Object,
        };
    }

    /// <summary>Creates the sparks that fly out in all directions from behind the star.</summary>
    static UIParticleSystem CreateSparks()
    {
        Sprite dot = Assets.Get<Sprite>("FX/effects#drop")!;
        return new()
        {
            Root = UiRect.Fill(), Graphic = new Image { Sprite = dot, CatchesPointer = false }, Sprites = [dot], SpawnEnabled = false,
            SpawnShapeType = ParticleSpawnShapeType.Circle, SpawnShapeCircle = new() { OuterRadius = 20 },
            StartLifetime = new(0.3f, 0.5f), StartVelocity = new(160, 280), ParticleSizeUniform = new(10, 18), Color = new(Palette.Sun, Palette.Cream),
            SizeOverLifetime = new(new(0, 1), new(1, 0)),
        };
    }
}
