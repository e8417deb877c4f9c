using Korvo.Audio;
using Mirevale.Economy.Products;
using Mirevale.Effects.UiParticles;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>A lootbox on a shelf. It drops in, bursts open, and leaves once the roulette has stopped.</summary>
public class LootboxView : AnimationEventListener<LootboxViewAnimationEvent>
{
    const int ConfettiCount = 13;   // per shape
    const float OpeningHeight = 108;   // pixels from the ground to the opening of the box
    const string DefaultBoxSprite = "Menus/lootboxes#Common";   // a placeholder that sets the size, which is the same for all lootboxes
    const float LandingShake = 0.5f, OpeningShake = 1.5f;   // degrees

    public Animator Animator;
    public Image ClosedBox, OpenBox, Lid;
    public List<UIParticleSystem> Confetti = [];
    public UIParticleSystem Sparkles;   // around closed lootboxes, unless they're common
    public AudioInfoSO DropAudio, DrumsAudio, OpenAudio;

    LootboxInfo _lootbox;

    /// <summary>Drops the closed lootbox onto the shelf and preloads the large sprites of the open one.</summary>
    public void Init(LootboxInfo lootbox)
    {
        _lootbox = lootbox;
        ClosedBox.Sprite = lootbox.Icon;
        Worker.Run(() =>
        {
            lootbox.BoxPicture.Preload();
            lootbox.LidPicture.Preload();
        }).Forget();
        Sparkles.SpawnEnabled = lootbox.Rarity > Rarity.Common;
        Animator.Play("Create");
    }

    public void Open()
    {
        (OpenBox.Sprite, Lid.Sprite) = (_lootbox.BoxPicture, _lootbox.LidPicture);
        Sparkles.SpawnEnabled = false;
        Animator.Play("Open");
        AudioManager.Instance.Play2D(DrumsAudio);
    }

    public void Leave() => Animator.Play("Leave");

    [SceneCall]
    public void Land()
    {
        AudioManager.Instance.Play2D(DropAudio);
        Shake(LandingShake);
    }

    [SceneCall]
    public void LoseLid()
    {
        AudioManager.Instance.Play2D(OpenAudio);
        Confetti.ForEach(static emitter => emitter.Spawn(ConfettiCount));
        Shake(OpeningShake);
    }

    void Shake(float strength)
    {
        Tween.Complete(Object);
        Object.ShakeAngle(strength, 0.3f, vibrato: 40);
    }

    /// <summary>Creates a view with its origin at ground level.</summary>
    internal static LootboxView Build()
    {
        var view = new LootboxView
        {
            Animator = new() { Motions = Assets.Get<MotionSet>("Menus/Motions/Box") },
            ClosedBox = new(),
            OpenBox = new(),
            Lid = new(),
            Confetti = Roulettes.ConfettiEmitters.Build(speed: 800),
            Sparkles = Roulettes.SparkleEmitter.Build(),
            DropAudio = AudioInfoSO.Get("BoxDrop"),
            DrumsAudio = AudioInfoSO.Get("BoxDrums"),
            OpenAudio = AudioInfoSO.Get("BoxOpen"),
        };
        view.Sparkles.SpawnShapeType = ParticleSpawnShapeType.Circle;
        view.Sparkles.SpawnShapeCircle = new() { InnerRadius = 110, OuterRadius = 150 };
        _ = new SceneObject("lootbox")
        {
            UiRect.At(Anchor.Center, default), view, view.Animator,
            CreateLayer("shelf", new(), "Menus/ceremony#shelf"),
            new SceneObject("body")
            {
                UiRect.At(Anchor.Center, default),
                CreateLayer("closed", view.ClosedBox, DefaultBoxSprite),
                new SceneObject("open")
                {
                    CreateLayer("burst", new(), "Menus/ceremony#burst", OpeningHeight), CreateLayer("beam", new(), "Menus/ceremony#beam", OpeningHeight),
                    CreateLayer("box", view.OpenBox, DefaultBoxSprite), CreateLayer("lid", view.Lid, DefaultBoxSprite),
                },
            },
            view.Confetti.InGroup(position: new(0, OpeningHeight)), new SceneObject("sparkles", position: new(0, OpeningHeight)) { view.Sparkles.Object },
        };
        return view;
    }

    /// <summary>Creates one layer of the lootbox, with the sprite's pivot <paramref name="height"/> pixels above the ground.</summary>
    static SceneObject CreateLayer(string name, Image image, string spritePath, float height = 0)
    {
        (image.Sprite, image.CatchesPointer) = (Assets.Get<Sprite>(spritePath)!, false);
        UiRect rect = UiRect.At(Anchor.Center, image.Sprite.Size);
        rect.Pivot = image.Sprite.Pivot / image.Sprite.Size;
        return new(name, position: new(0, height)) { rect, image };
    }
}
