using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.Onlookers;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>A hippo that waits below a peg board with its mouth open. It chews the falling figure, pays the player, then returns them to the checkpoint. The origin is on the ground.</summary>
public class Hippo : Component, ITriggerListener
{
    public int Payout = 1;   // banknotes; there are only signs for 1, 2 and 5
    public Jaws Jaws;
    public SpriteVisual PayoutSign;
    public MapItemProxy Money;

    Routine? _chewRoutine;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_chewRoutine is { IsOver: false } || SPlayer.FromHip(other) == null)
            return;
        Jaws.Swallow();
        _chewRoutine = this.Wait(DropPayout, Jaws.ChewingTime);
        GameSystem.inst.ForgiveFall(Jaws.ChewingTime);
    }

    protected override void OnCreated()
    {
        Money.Count = Payout;
        PayoutSign.Sprite = Assets.Get<Sprite>($"Props/pegs#pays-{Payout}");
    }

    void DropPayout()
    {
        Jaws.Spit();
        Money.Drop();
    }

    [Template("Prefabs/LevelObjects/Hippo")]
    static SceneObject Build()
    {
        var hippo = new Hippo
        {
            Jaws = Jaws.Build("Props/pegs#pocket", -77, "Props/pegs#pocket-shut", biteScale: new(0.12f, -0.2f), size: 1.1f),
            PayoutSign = new() { Order = -49 }, Money = ItemTemplates.CreateMoneyDrop(),
        };
        return new("Hippo", layer: "zone")
        {
            hippo, hippo.Jaws.Object, new Collider(Shape.Box(2.2f, 1.7f, new(0, 0.85f))) { IsTrigger = true },
            new SceneObject("plate", position: new(0, -1.85f)) { hippo.PayoutSign }, new SceneObject("money", position: new(0, 1)) { hippo.Money },
        };
    }

    /// <summary>Creates the padded post between two hippos.</summary>
    [Template("Prefabs/LevelObjects/HippoFence")]
    static SceneObject BuildFence() => new("HippoFence", layer: "ground")
    {
        CreatePicture("Props/pegs#divider", -48), new CollisionImpulseMod { Modifier = 0.1f }, new Collider(Shape.Capsule(0.2f, 1.4f, new(0, 0.7f))) { Surface = new(0.1f, Bounce: 0.4f, BounceMix: CombineMode.Maximum) },
    };
}
