using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.Interaction;
using Mirevale.LevelObjects.Items;
using Mirevale.LevelObjects.LooseObjects;
using static Mirevale.Gameplay.LevelParts;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

static class TrashTemplates
{
    /// <summary>Creates a dustbin with a rail all round that figures can grab.</summary>
    [Template("Prefabs/LevelObjects/TrashBox")]
    static SceneObject BuildTrashBox() => BuildBox("TrashBox", new() { Mass = 12 });

    /// <summary>Creates a dustbin that turns on a fixed axle through its centre.</summary>
    [Template("Prefabs/LevelObjects/TrashBoxOnAxle")]
    static SceneObject BuildTrashBoxOnAxle()
    {
        SceneObject box = BuildBox("TrashBoxOnAxle", new() { Mass = 12, SpinDrag = 0 });
        box.Add(new HingeJoint { Anchor = default });
        box.Add(new CollisionImpulseMod { Modifier = 0.1f });   // softens the impact, because figures can't grab the dustbin without hitting it
        box.Add(new SceneObject("hub") { CreatePicture("Props/trash#hub", Order + 1) });
        return box;
    }

    /// <summary>Creates a dustbin that slides sideways and turns freely. Levels set how far it can slide.</summary>
    [Template("Prefabs/LevelObjects/TrashBoxOnRail")]
    static SceneObject BuildTrashBoxOnRail()
    {
        SceneObject box = BuildBox("TrashBoxOnRail", new() { Mass = 5, Drag = 1 });
        box.Add(new SlideJoint { Anchor = default, Min = -10, Max = 10, RotatesFreely = true });
        return box;
    }

    static SceneObject BuildBox(string name, Body body) => new(name, layer: "grabable")
    {
        body, new RestartableBody(), new RigidbodyController(), new GrabEventSender { isPlayerOnly = true },
        new Collider(Shape.Box(1.2f, 1.2f)), CreatePicture("Props/trash#box", Order), CreateImpactSound("Dustbin"),
    };

    /// <summary>Creates a dustbin whose lid flies off on impact.</summary>
    [Template("Prefabs/LevelObjects/TrashCan")]
    static SceneObject BuildTrashCan()
    {
        const float height = 0.9f;
        SceneObject can = BuildPiece("can", default, "trash#can", new() { Mass = 3.2f }, "Dustbin", new Collider(Shape.Solid([new(-0.32f, 0), new(-0.36f, height), new(0.36f, height), new(0.32f, 0)])));
        can.Add(new SceneObject("litter", position: new(0, height)) { CreatePicture("Props/trash#litter", Order - 1) });
        SceneObject lid = BuildPiece("lid", new(0, height), "trash#lid", new() { Mass = 0.8f }, "Lid",
            new Collider(Shape.Solid([new(-0.42f, 0), new(-0.42f, 0.08f), new(-0.12f, 0.22f), new(0.12f, 0.22f), new(0.42f, 0.08f), new(0.42f, 0)])));
        ItemTemplates.HideMoney(can, new(0, height), Fasten(lid, can, anchor: default, breakForce: 60, "Lid", launchSpeed: 6).OnDetachEvent);
        return BuildGroup("TrashCan", can, lid);
    }
}
