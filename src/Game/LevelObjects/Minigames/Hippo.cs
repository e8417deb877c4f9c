using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;
using static Mirevale.LevelObjects.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>Waits at the foot of a peg board with its mouth open, pays whoever falls in, and soon lets him try again. Its origin is the ground under it.</summary>
public class Hippo : Component, ITriggerListener
{
    /// <summary>In game seconds.</summary>
    const float ChewingTime = 1.2f;

    static readonly Vector2 Swelling = new(0.15f, -0.2f);

    /// <summary>1, 2 or 5 coins, as the plate below it says.</summary>
    public int Pays = 1;
    public SpriteVisual Head, Plate;
    public MapItemProxy Coins;
    public AudioInfoSO SwallowSound;

    Routine? _meal;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_meal is { IsOver: false } || SPlayer.Of(other) == null)
            return;
        Coins.Drop();
        Tween.Complete(Head.Object);
        Head.Object.PunchScale(Swelling, ChewingTime, vibrato: 6);
        AudioManager.Instance.PlayAt(SwallowSound, Object.Position);
        _meal = this.Wait(GameSystem.inst.ForgiveFall, ChewingTime);
    }

    protected override void OnCreated()
    {
        Coins.Count = Pays;
        Plate.Sprite = Assets.Get<Sprite>($"Props/pegs#pays-{Pays}");
    }

    [Template("Prefabs/LevelObjects/Hippo")]
    static SceneObject Build()
    {
        var hippo = new Hippo { Head = Picture("Props/pegs#pocket", -77), Plate = new() { Order = -49 }, Coins = ItemTemplates.CoinBurst(), SwallowSound = LevelSound("Gulp") };
        return new("Hippo")
        {
            hippo, new SceneObject("head") { hippo.Head }, new SceneObject("plate", at: new(0, -1.85f)) { hippo.Plate }, new SceneObject("coins", at: new(0, 0.6f)) { hippo.Coins },
            new SceneObject("mouth", layer: "zone") { new Collider(Shape.Box(1.8f, 0.9f, new(0, 0.5f))) { IsTrigger = true } },
        };
    }
}
