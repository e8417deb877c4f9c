using System.Numerics;

namespace Engine.Tests.Physics;

/// <summary>A ragdoll of 14 limbs connected by hinges. Each limb is a child of the one it is attached to.</summary>
sealed class Figure
{
    record Limb(int Parent, float Mass, float Min, float Max, float X, float Y, float Direction, float Length, float Radius);

    static readonly Limb[] Limbs =
    [
        new(-1, 1.1174f, 0, 0, 0, 1.15f, 90, 0.2f, 0.12f), new(0, 1.6327f, -30, 15, 0, 1.35f, 90, 0.25f, 0.12f),
        new(1, 1.5956f, -30, 15, 0, 1.6f, 90, 0.25f, 0.12f), new(2, 0.694f, -50, 20, 0, 1.9f, 90, 0.3f, 0.17f),
        new(2, 0.2707f, -179, 145, 0, 1.8f, -90, 0.42f, 0.06f), new(4, 0.19f, 0, 145, 0, 1.38f, -90, 0.42f, 0.05f),
        new(2, 0.2707f, -179, 145, 0, 1.8f, -90, 0.42f, 0.06f), new(6, 0.19f, 0, 145, 0, 1.38f, -90, 0.42f, 0.05f),
        new(0, 1.4165f, -20, 140, 0, 1.15f, -90, 0.55f, 0.08f), new(8, 0.433f, -150, 5, 0, 0.6f, -90, 0.5f, 0.065f), new(9, 0.7f, -20, 20, 0, 0.07f, 0, 0.26f, 0.06f),
        new(0, 1.4165f, -20, 140, 0, 1.15f, -90, 0.55f, 0.08f), new(11, 0.433f, -150, 5, 0, 0.6f, -90, 0.5f, 0.065f), new(12, 0.7f, -20, 20, 0, 0.07f, 0, 0.26f, 0.06f),
    ];

    public readonly SceneObject Root;
    public readonly Body[] Bodies = new Body[Limbs.Length];
    public readonly HingeJoint?[] Hinges = new HingeJoint?[Limbs.Length];

    /// <summary>Mirroring the figure also mirrors its joint limits, but callers must mirror the springs' targets themselves.</summary>
    public Figure(Vector2 at, int layer, float stiffness = 30, float damper = 1, bool isMirrored = false)
    {
        Root = new("figure", at, flipped: isMirrored);
        var objects = new SceneObject[Limbs.Length];
        for (int i = 0; i < Limbs.Length; i++)
        {
            Limb limb = Limbs[i];
            Shape shape = i == 3 ? Shape.Circle(limb.Radius) : Shape.Capsule(limb.Radius, limb.Length);
            objects[i] = new($"limb{i}") { new Collider(shape), (Bodies[i] = new Body { Mass = limb.Mass }) };
            objects[i].Layer = layer;
            (limb.Parent < 0 ? Root : objects[limb.Parent]).Add(objects[i]);
            objects[i].Position = Root.ToWorld(new Vector2(limb.X, limb.Y) + Geometry.Direction(limb.Direction) * limb.Length / 2);
            objects[i].Angle = limb.Direction - 90;
            if (limb.Parent < 0)
                continue;
            objects[i].Add(Hinges[i] = new HingeJoint
            {
                OtherBody = Bodies[limb.Parent],
                OtherAnchor = objects[limb.Parent].ToLocal(Root.ToWorld(new(limb.X, limb.Y))),
                Limits = isMirrored ? new(-limb.Max, -limb.Min) : new(limb.Min, limb.Max),
                Spring = new(stiffness, damper),
            });
        }
        Scenes.Active.Add(Root);
    }

    public float MaxJointGap => Hinges.OfType<HingeJoint>().Max(h => h.AnchorDistance);
}
