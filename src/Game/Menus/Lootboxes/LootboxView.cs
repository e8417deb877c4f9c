using Korvo.Audio;
using Mirevale.Economy.Products;
using Mirevale.Effects.UiParticles;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Menus.Lootboxes;

/// <summary>A box on its shelf, from its fall until the strip has risen out of it.</summary>
public class LootboxView : AnimationEventListener<LootboxViewAnimationEvent>
{
    /// <summary>Of each shape.</summary>
    const int ConfettiCount = 13;

    /// <summary>How high above the ground it opens.</summary>
    const float OpeningHeight = 108;

    /// <summary>All are drawn to the same size.</summary>
    const string DefaultBox = "Menus/lootboxes#Common";

    /// <summary>In degrees: as it lands, and as it bursts open.</summary>
    const float LightShake = 0.5f, MediumShake = 1.5f;

    public Animator Animator;
    public Image ClosedBox, OpenBox, Lid;
    public List<UIParticleSystem> Confetti = [];

    /// <summary>Around a closed one that isn't common.</summary>
    public UIParticleSystem Sparkles;
    public AudioInfoSO DropAudio, DrumsAudio, OpenAudio;

    LootboxInfo _lootbox;

    /// <summary>While it waits its open pictures are drawn beside the main thread: they are large.</summary>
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

    /// <summary>It has done its work.</summary>
    public void Leave() => Animator.Play("Leave");

    [SceneCall]
    public void Land()
    {
        AudioManager.Instance.Play2D(DropAudio);
        Shake(LightShake);
    }

    [SceneCall]
    public void LoseLid()
    {
        AudioManager.Instance.Play2D(OpenAudio);
        Confetti.ForEach(static emitter => emitter.Spawn(ConfettiCount));
        Shake(MediumShake);
    }

    void Shake(float strength)
    {
        Tween.Complete(Object);
        Object.ShakeAngle(strength, 0.3f, vibrato: 40);
    }

    /// <summary>Its origin is the ground.</summary>
    internal static LootboxView Build()
    {
        var view = new LootboxView
        {
            Animator = new() { Motions = Assets.Get<MotionSet>("Menus/Motions/Box") },
            ClosedBox = new(),
            OpenBox = new(),
            Lid = new(),
            Confetti = Roulettes.ConfettiEmitters.Build(speed: 800),
            Sparkles = Roulettes.Sparkles.Build(),
            DropAudio = AudioInfoSO.Get("BoxDrop"),
            DrumsAudio = AudioInfoSO.Get("BoxDrums"),
            OpenAudio = AudioInfoSO.Get("BoxOpen"),
        };
        view.Sparkles.SpawnShapeType = ParticleSpawnShapeType.Circle;
        view.Sparkles.SpawnShapeCircle = new() { InnerRadius = 110, OuterRadius = 150 };
        _ = new SceneObject("lootbox")
        {
            UiRect.At(Anchor.Center, default), view, view.Animator,
            Picture("shelf", new(), "Menus/ceremony#shelf"),
            new SceneObject("body")
            {
                UiRect.At(Anchor.Center, default),
                Picture("closed", view.ClosedBox, DefaultBox),
                new SceneObject("open")
                {
                    Picture("burst", new(), "Menus/ceremony#burst", OpeningHeight), Picture("beam", new(), "Menus/ceremony#beam", OpeningHeight),
                    Picture("box", view.OpenBox, DefaultBox), Picture("lid", view.Lid, DefaultBox),
                },
            },
            view.Confetti.InGroup(at: new(0, OpeningHeight)), new SceneObject("around", at: new(0, OpeningHeight)) { view.Sparkles.Object },
        };
        return view;
    }

    /// <summary>The origin of its drawing lies so high above the ground.</summary>
    static SceneObject Picture(string name, Image image, string drawing, float height = 0)
    {
        (image.Sprite, image.CatchesPointer) = (Assets.Get<Sprite>(drawing)!, false);
        UiRect place = UiRect.At(Anchor.Center, image.Sprite.Size);
        place.Pivot = image.Sprite.Pivot / image.Sprite.Size;
        return new(name, at: new(0, height)) { place, image };
    }
}
