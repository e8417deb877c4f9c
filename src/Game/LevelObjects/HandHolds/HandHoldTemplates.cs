using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.HandHolds;

/// <summary>Creates objects figures can hold on to. Only the parts they can grab are orange.</summary>
static class HandHoldTemplates
{
    const int Order = -20;
    const float Thickness = 0.2f;

    [Template("Prefabs/LevelObjects/Chain")]
    static SceneObject BuildChain()
    {
        const int pieceCount = 10;
        const float pieceLength = 0.5f;
        var top = new Body { Kinematic = true };
        var chain = new SceneObject("Chain") { new Rope(), new SceneObject("ring") { top, CreatePicture("Ropes/ropes#ring", Order + 1) } };
        Body pieceAbove = top;
        for (int i = 0; i < pieceCount; i++)
        {
            Body piece = new() { Kinematic = true, SpinDrag = 0.5f };
            chain.Add(new SceneObject("piece", position: new(0, -(i + 0.5f) * pieceLength), layer: "grabable")
            {
                piece, new HingeJoint { OtherBody = pieceAbove, Anchor = new(0, pieceLength / 2) }, CreateGripTrigger(Shape.Box(Thickness, pieceLength)), CreatePicture("Ropes/ropes#chain", Order),
            });
            pieceAbove = piece;
        }
        return chain;
    }

    /// <summary>Creates a ring to hold on to. The origin is the centre.</summary>
    [Template("Prefabs/LevelObjects/GrabHandle")]
    static SceneObject BuildGrabHandle() => new("GrabHandle", layer: "grabable") { CreateGripTrigger(Shape.Circle(0.34f)), CreatePicture("Ropes/ropes#grab-ring", Order) };

    /// <summary>Creates a rod that turns about its centre once a figure grabs it. Scaling lengthens it without distorting the ends.</summary>
    [Template("Prefabs/LevelObjects/GrabRod")]
    static SceneObject BuildGrabRod()
    {
        var rod = new Body { Mass = 3, SpinDrag = 0.5f };
        var grab = new Grab { rodRb = rod };
        SpriteVisual picture = CreatePicture("Ropes/ropes#rod", Order);
        (picture.Mode, picture.Size) = (SpriteMode.Sliced, new(1, 0.34f));
        return new("GrabRod")
        {
            grab,
            new SceneObject("rod", angle: -90, layer: "grabable")
            {
                rod, new HingeJoint { Anchor = default }, new GrabRod { grab = grab, touchMask = Layers.CreateSet("stickman") }, CreateGripTrigger(Shape.Box(Thickness, 1)),
                new SpriteAutoSize { Renderer = picture, BaseSize = picture.Size, BaseScale = Vector2.One }, new SceneObject("picture", angle: 90) { picture },
            },
        };
    }

    [Template("Prefabs/LevelObjects/PullUpBar")]
    static SceneObject BuildPullUpBar()
    {
        var bar = new PullUpBar { spriteRend = CreatePicture("Ropes/ropes#pull-up-bar", Order), grabCollider = new(Shape.Circle(0.15f)), colliderYOffset = 0.2f };
        (bar.spriteRend.Mode, bar.spriteRend.Size) = (SpriteMode.Sliced, new(0.6f, 3.6f));
        return new("PullUpBar") { bar, bar.spriteRend, new SceneObject("bar", layer: "grabable") { bar.grabCollider } };
    }

    static Collider CreateGripTrigger(Shape shape) => new(shape) { IsTrigger = true };
}
