using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Fire;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

static class BoxTemplates
{
    /// <summary>Creates a military crate whose lid flies off on impact.</summary>
    [Template("Prefabs/LevelObjects/MilitaryBox")]
    static SceneObject BuildMilitaryBox()
    {
        const float height = 0.6f;
        SceneObject box = BuildPiece("box", default, "boxes#military", new() { Mass = 12 }, "HitWood", new Collider(Shape.Box(1.2f, height, new(0, height / 2))));
        SceneObject lid = BuildPiece("lid", new(0, height), "boxes#military-lid", new() { Mass = 2 }, "HitWood", new Collider(Shape.Box(1.28f, 0.22f, new(0, 0.11f))));
        Fasten(lid, box, anchor: default, breakForce: 200, "Crack", launchSpeed: 4);
        return BuildGroup("MilitaryBox", box, lid);
    }

    /// <summary>Creates a cardboard box that breaks a figure's fall.</summary>
    [Template("Prefabs/LevelObjects/CardboardBox")]
    static SceneObject BuildCardboardBox()
    {
        var cardboard = new CardboardBox { health = 1, breakParticlesName = "Cardboard", breakAudioInfo = LevelParts.GetEffectSound("Cardboard") };
        SceneObject box = BuildPiece("CardboardBox", default, "boxes#cardboard", new() { Mass = 1 }, "Cardboard", new Collider(Shape.Box(1, 0.8f)));
        box.Add(cardboard);
        box.Add(new CollisionImpulseMod { Modifier = 0.1f });
        FireTemplates.MakeFlammable(box, 0.7f, 0.5f, new(0, 0.1f));
        return box;
    }
}
