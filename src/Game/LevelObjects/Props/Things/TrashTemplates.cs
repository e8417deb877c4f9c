using Mirevale.Core.Bodies;
using Mirevale.LevelObjects.Loose;
using static Mirevale.LevelObjects.LevelParts;

namespace Mirevale.LevelObjects.Props.Things;

static class TrashTemplates
{
    const int Order = -40;

    /// <summary>A dustbin with a rail all round, which hands catch.</summary>
    [Template("Prefabs/LevelObjects/TrashBox")]
    static SceneObject TrashBox() => Box("TrashBox", new() { Mass = 12 });

    /// <summary>It turns around its middle, which stays where the level puts it.</summary>
    [Template("Prefabs/LevelObjects/TrashBoxOnAxle")]
    static SceneObject OnAxle()
    {
        SceneObject box = Box("TrashBoxOnAxle", new() { Mass = 12, SpinDrag = 0 });
        box.Add(new HingeJoint { Anchor = default });
        box.Add(new SceneObject("hub") { Picture("Props/trash#hub", Order + 1) });
        return box;
    }

    /// <summary>It runs sideways, and turns freely. The level sets how far to either side.</summary>
    [Template("Prefabs/LevelObjects/TrashBoxOnRail")]
    static SceneObject OnRail()
    {
        SceneObject box = Box("TrashBoxOnRail", new() { Mass = 5, Drag = 1 });
        box.Add(new SlideJoint { Anchor = default, Min = -10, Max = 10, TurnsFreely = true });
        return box;
    }

    static SceneObject Box(string name, Body body) => new(name, layer: "grabable")
    {
        body, new StartsOver(), new RigidbodyController(), new GrabEventSender { isPlayerOnly = true },
        new Collider(Shape.Box(1.2f, 1.2f)), Picture("Props/trash#box", Order), Knock("Dustbin"),
    };
}
