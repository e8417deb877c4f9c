using Korvo.Ropes;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.Equipment.Ropes;

static class RopeTemplates
{
    const int Order = -20;

    [Template("Prefabs/LevelObjects/GrabRope")]
    static SceneObject BuildGrabRope()
    {
        var body = new Body { Mass = 2 };
        var pendulum = new Pendulum { Body = body, AlignmentStiffness = 50, CreakSound = AudioInfoSO.Get("Ropes/RopeCreak") };
        return new("grab") { body, pendulum, new GrabRope { Rb = body, Pendulum = pendulum, CatchSound = AudioInfoSO.Get("Ropes/RopeCatch") } };
    }

    [Template("Prefabs/LevelObjects/HangingRope")]
    static SceneObject BuildHangingRope()
    {
        SceneObject rope = CreateRope("HangingRope", length: 6, CreateRing("ring", default));
        SceneObject knot = rope.Get<VerletRope>()!.Knot = new("knot") { CreatePicture("Ropes/ropes#knot", Order + 1) };
        rope.Add(knot);
        return rope;
    }

    /// <summary>Creates a slack rope between two posts. It sags further when a figure grabs it.</summary>
    [Template("Prefabs/LevelObjects/SlackRope")]
    static SceneObject BuildSlackRope()
    {
        const float halfWidth = 4, height = 5;
        SceneObject rope = CreateRope("SlackRope", length: 9, CreateRing("left", new(-halfWidth, height)), CreateRing("right", new(halfWidth, height)));
        foreach (float postX in new[] { -halfWidth, halfWidth })
            rope.Add(new SceneObject("post", position: new(postX, 0)) { CreatePost(height) });
        return rope;
    }

    /// <summary>Creates a crate that falls when its rope is cut.</summary>
    [Template("Prefabs/LevelObjects/HangingLoad")]
    static SceneObject BuildHangingLoad()
    {
        const float loadDepth = 4, attachmentHeight = 0.77f;
        SceneObject ring = CreateRing("ring", default), attachment = new("attachment", position: new(0, attachmentHeight));
        var crate = new Body { Mass = 20 };
        SceneObject rope = CreateRope("rope", length: loadDepth - attachmentHeight, ring, attachment);
        return new("HangingLoad")
        {
            new Body { Kinematic = true }, rope, new RopeHelper { Rope = rope.Get<VerletRope>()!, ConnectedRb = crate, ConnectedAnchorT = attachment },
            new SceneObject("load", position: new(0, -loadDepth)) { crate, new Collider(Shape.Box(1.2f, 1.2f)), CreatePicture("Ropes/ropes#load", Order - 1), CreateImpactSound("HitWood"), attachment },
        };
    }

    /// <summary>Creates a bridge that's hinged to the bank at its origin and held up by a rope at the far end. Cutting the rope drops everyone on the bridge.</summary>
    [Template("Prefabs/LevelObjects/HangingBridge")]
    static SceneObject BuildHangingBridge()
    {
        const float length = 8, thickness = 0.24f, height = 6;
        SceneObject ring = CreateRing("ring", default), attachment = new("attachment", position: new(length - 0.3f, 0));
        var floor = new Body { Mass = 60 };
        SceneObject rope = CreateRope("rope", length: height, ring, attachment);
        var bridge = new SceneObject("bridge") { floor, new HingeJoint { Anchor = default }, new Collider(Shape.Box(length, thickness, new(length / 2, -thickness / 2))), attachment };
        for (float x = 0.5f; x < length; x++)
            bridge.Add(new SceneObject("plank", position: new(x, -thickness / 2)) { CreatePicture("Props/road#plank", Order - 10) });
        return new("HangingBridge") { new SceneObject("mast", position: new(length - 0.3f, height)) { new Body { Kinematic = true }, rope, new RopeHelper { Rope = rope.Get<VerletRope>()!, ConnectedRb = floor, ConnectedAnchorT = attachment } }, bridge };
    }

    /// <summary>Creates a rope with its anchors as children. The caller can move an anchor to another object.</summary>
    static SceneObject CreateRope(string name, float length, params SceneObject[] anchors)
    {
        SceneObject rope = CreateSuspendedRope(name, length, anchors);
        foreach (SceneObject anchor in anchors)
            rope.Add(anchor);
        return rope;
    }

    /// <summary>Creates a rope between anchors that belong to other objects.</summary>
    public static SceneObject CreateSuspendedRope(string name, float length, params SceneObject[] anchors)
    {
        var line = new LineVisual { Width = 0.36f, Order = Order };
        return new(name)
        {
            line,
            new VerletRope
            {
                LineRenderer = line, Preset = Assets.Get<RopeSO>("Ropes/Hemp"), Length = length, NodeDesnity = 4, LayerMask = Layers.CreateSet("rope"),
                Anchors = [.. anchors.Select(static anchor => new RopeAnchor { T = anchor, IsFixed = true })],
                Grabbable = true, GrabMask = Layers.CreateSet("grabable"), GrabTemplate = Assets.Get<Template>("Prefabs/LevelObjects/GrabRope")!,
            },
        };
    }

    static SceneObject CreateRing(string name, Vector2 position) => new(name, position: position) { CreatePicture("Ropes/ropes#ring", Order + 1) };

    static SpriteVisual CreatePost(float height)
    {
        SpriteVisual post = CreatePicture("Ropes/ropes#pole", Order - 1);
        (post.Mode, post.Size) = (SpriteMode.Sliced, new(0.6f, height + 0.3f));
        return post;
    }
}
