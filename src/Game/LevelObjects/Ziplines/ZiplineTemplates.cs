using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Ziplines;

static class ZiplineTemplates
{
    const int PoleOrder = -70,   // poles reach into the ground, so they have to be drawn behind it
        LineOrder = -48;   // behind figures

    /// <summary>Creates a zipline, 24 metres long. The origin is the foot of the first pole, and levels can move the second one.</summary>
    [Template("Prefabs/LevelObjects/Zipline")]
    static SceneObject BuildZipline()
    {
        PoleInfo start = CreatePole("start", default), end = CreatePole("end", new(24, 0));
        var zipline = new NewZipline
        {
            useDrive = true, driveSpeed = 10, ropeDamper = 10, poles = [start, end],
            trigger_collider = new(Shape.Box(1, 1)) { IsTrigger = true },
            zipline_rb = new() { HasGravity = false, FreezeTurn = true }, SagJoint = new() { Anchor = default },
            line_rend = CreateLine(3), attachAudioInfo = GetCatchSound(), WhirrSound = CreateWhirr(),
        };
        return new("Zipline", layer: "zone")
        {
            zipline, zipline.trigger_collider, zipline.line_rend, start.Object, end.Object,
            new SceneObject("slack") { zipline.zipline_rb, zipline.SagJoint }, new SceneObject("wheel") { zipline.WhirrSound, zipline.WhirrSound.Source },
        };
    }

    /// <summary>Creates a line on five posts, 8 metres apart and slightly downhill. The origin is on the ground at the first post.</summary>
    [Template("Prefabs/LevelObjects/PostLine")]
    static SceneObject BuildPostLine()
    {
        var zipline = new Zipline
        {
            Posts = [new(0, 6), new(8, 5.3f), new(16, 4.6f), new(24, 3.9f), new(32, 3.2f)], Post = Assets.Get<Template>(Post)!,
            ziplineWalker = new() { Mass = 2, FreezeTurn = true }, walker = new() { Anchor = default }, ziplineGrab = new() { Mass = 0.5f, Inertia = 1 },
            Trolley = new("trolley") { CreatePicture("Ropes/ropes#trolley", LineOrder + 2) },
            Line = CreateLine(0), GrabSound = GetCatchSound(), WhirrSound = CreateWhirr(),
        };
        return new("PostLine")
        {
            zipline, zipline.Line,
            new SceneObject("walker") { zipline.ziplineWalker, zipline.walker, zipline.Trolley, zipline.WhirrSound, zipline.WhirrSound.Source },
            new SceneObject("handle", layer: "grabable")
            {
                zipline.ziplineGrab, new HingeJoint { OtherBody = zipline.ziplineWalker, Anchor = new(0, Ziplines.Zipline.StrapLength), OtherAnchor = default, Limits = new(-60, 60) },
                new Collider(Shape.Box(1.4f, 1.6f)) { IsTrigger = true }, CreatePicture("Ropes/ropes#handle", LineOrder + 1),
            },
        };
    }

    const string Post = "Prefabs/LevelObjects/ZiplinePost";

    [Template(Post)]
    static SceneObject BuildPost() => CreatePole("post", default).Object;

    static PoleInfo CreatePole(string name, Vector2 position)
    {
        var pole = new PoleInfo
        {
            spriteRend = new() { Sprite = Assets.Get<Sprite>("Ropes/ropes#pole"), Mode = SpriteMode.Sliced, Size = new(0.6f, 1), Order = PoleOrder },
            Clamp = new("clamp") { CreatePicture("Ropes/ropes#clamp", LineOrder + 1) },
        };
        _ = new SceneObject(name, position) { pole, pole.spriteRend, pole.Clamp };
        return pole;
    }

    static LineVisual CreateLine(int pointCount) => new() { Points = new Vector2[pointCount], InWorldSpace = true, Texture = Assets.Get<Texture>("Ropes/lines#zipline"), Width = 0.18f, Order = LineOrder };

    static AudioInfoSO GetCatchSound() => AudioInfoSO.Get("Ropes/ZiplineCatch");

    /// <summary>Creates the sound of a wheel running along a line.</summary>
    static SpeedSound CreateWhirr() => new() { Source = CreateSound("Audio/Ropes#zipline"), TopSpeed = 14 };
}
