using Mirevale.LevelObjects.Triggers;

namespace Mirevale.LevelObjects;

/// <summary>What stands in the garden of a palace.</summary>
static class PalaceTemplates
{
    /// <summary>A tower over a passage. Its origin is the middle of the threshold.</summary>
    [Template("Prefabs/LevelObjects/Gatehouse")]
    static SceneObject Gatehouse() => new("Gatehouse", layer: "ground")
    {
        Picture("passage", -72),
        Picture("gatehouse", -56),
        new Collider(Shape.Box(3.6f, 4.6f, new(0, 6.1f))),
        new Collider(Shape.Capsule(1.5f, 3.6f, new(0, 9.5f))),
    };

    [Template("Prefabs/LevelObjects/Gate")]
    static SceneObject Gate()
    {
        var gate = new Gate { Sound = Heard("gate") };
        return new("Gate", layer: "ground") { gate, gate.Sound, Picture("gate", -58), new Collider(Shape.Box(1, 3.8f, new(0, 1.9f))) };
    }

    /// <summary>Stands in its frame. Its origin is the ground under it.</summary>
    [Template("Prefabs/LevelObjects/Gong")]
    static SceneObject Gong()
    {
        var gong = new Gong { Sound = Heard("gong"), Touch = new() { triggerSource = TriggerSource.Player }, Disc = new("disc", at: new(0, 2.92f)) { Picture("gong", -51) } };
        return new("Gong")
        {
            gong, gong.Sound, gong.Disc, Picture("gong-frame", -70),
            new SceneObject("touch", layer: "zone") { gong.Touch, new Collider(Shape.Box(1.6f, 3.4f, new(0, 1.7f))) { IsTrigger = true } },
        };
    }

    static SceneObject Picture(string name, int order) => new("picture") { new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/palace#" + name), Order = order } };

    static AudioSource Heard(string sound) => new() { Sound = Assets.Get<Sound>("Audio/Level#" + sound), Group = "SFX", Spatial = true };
}
