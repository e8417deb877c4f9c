using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>Waits at the foot of a peg board with its mouth open. It chews whoever falls in, pays for him, and lets him try again. Its origin is the ground under it.</summary>
public class Hippo : Component, ITriggerListener
{
    /// <summary>In game seconds.</summary>
    const float ChewingTime = 0.7f;

    /// <summary>Of figures: arms and legs look out of its mouth.</summary>
    const int InFront = 75;

    static readonly Vector2 Swelling = new(0.12f, -0.2f);

    /// <summary>1, 2 or 5 banknotes, as the plate below it says.</summary>
    public int Pays = 1;
    public SceneObject Head;
    public SpriteVisual Open, Shut, Plate;
    public MapItemProxy Money;
    public AudioInfoSO SwallowSound, PaySound;

    Routine? _meal;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_meal is { IsOver: false } || SPlayer.Of(other) == null)
            return;
        Bite(isOpen: false, SwallowSound);
        _meal = this.Wait(Pay, ChewingTime);
        GameSystem.inst.ForgiveFall(ChewingTime);
    }

    protected override void OnCreated()
    {
        Money.Count = Pays;
        Plate.Sprite = Assets.Get<Sprite>($"Props/pegs#pays-{Pays}");
    }

    void Pay()
    {
        Bite(isOpen: true, PaySound);
        Money.Drop();
    }

    void Bite(bool isOpen, AudioInfoSO sound)
    {
        (Open.Enabled, Shut.Enabled) = (isOpen, !isOpen);
        Tween.Complete(Head);
        Head.PunchScale(Swelling, ChewingTime, vibrato: 6);
        AudioManager.Instance.PlayAt(sound, Object.Position);
    }

    [Template("Prefabs/LevelObjects/Hippo")]
    static SceneObject Build()
    {
        var hippo = new Hippo
        {
            Open = Picture("Props/pegs#pocket", -77), Shut = Picture("Props/pegs#pocket-shut", InFront), Plate = new() { Order = -49 },
            Money = ItemTemplates.MoneyBurst(), SwallowSound = LevelSound("Gulp"), PaySound = LevelSound("Burp"),
        };
        hippo.Shut.Enabled = false;
        hippo.Head = new("head", scale: new(1.1f)) { hippo.Open, hippo.Shut };
        return new("Hippo", layer: "zone")
        {
            hippo, hippo.Head, new Collider(Shape.Box(2.2f, 1.7f, new(0, 0.85f))) { IsTrigger = true },
            new SceneObject("plate", at: new(0, -1.85f)) { hippo.Plate }, new SceneObject("money", at: new(0, 1)) { hippo.Money },
        };
    }

    /// <summary>Stands between two of them, with a soft head.</summary>
    [Template("Prefabs/LevelObjects/HippoFence")]
    static SceneObject Fence() => new("HippoFence", layer: "ground")
    {
        Picture("Props/pegs#divider", -48), new CollisionImpulseMod { Modifier = 0.1f }, new Collider(Shape.Capsule(0.2f, 1.4f, new(0, 0.7f))) { Surface = new(0.1f, Bounce: 0.4f, BounceMix: Mix.Maximum) },
    };
}
