using Mirevale.Core.Bodies;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Stick.Core.Ragdoll;

/// <summary>Builds the ragdoll of a figure.</summary>
static class RagdollParts
{
    /// <summary>It lies on the skeleton limb by limb. The limbs stand side by side: only their joints hold them together.</summary>
    public static SPController Build(SAController skeleton)
    {
        FigureInfo figure = FigureInfo.Current;
        RagdollInfo info = figure.Ragdoll;
        SPhysicsLimb[] limbs = Array.ConvertAll(skeleton.animationLimbs, BuildLimb);
        foreach (SPhysicsLimb limb in limbs)
            ConnectToParent(limb, limbs);
        SPhysicsLimb[] upright = SelectLimbs(limbs, info.UprightLimbs);
        var ragdoll = new SPController
        {
            physicsLimbs = limbs,
            runJumpForce = info.RunJumpForce,
            jumpForce = info.JumpForce,
            groundTorque = info.GroundTorque,
            airTorque = info.AirTorque,
            hangingTorque = info.HangingTorque,
            torqueControllLimbs = SelectLimbs(limbs, info.TurnedLimbs),
            stabilizationTorque = info.StabilizationTorque,
            stabilizationLimbs = Array.ConvertAll(upright, limb => limb.rb),
            NewStabilizationLimbs = Array.ConvertAll(upright, limb => new StabilizationLimb(limb.Configurable, limb)),
            limpingHit = info.LimpingHit,
            limpTime = info.LimpTime,
            heap = [.. SUtils.limbsNames.Select(limb => info.Heap.GetValueOrDefault(limb))],
            groundedLayerMask = info.GroundLayers,
            grabLimbs = Array.ConvertAll(SelectLimbs(limbs, ["rarm2", "larm2"]), arm => new GrabLimb { limb = arm.rb, grabPoint = arm.boneEndT, limbName = arm.limbName }),
            grabSettings = figure.Hands with { },
            paramsPresets = [.. figure.JointSprings.Select(level => CreatePreset(figure, level.Key, level.Value))],
        };
        var top = new SceneObject("Physics") { ragdoll };
        foreach (SPhysicsLimb limb in limbs)
            top.Add(limb.t);
        return ragdoll;
    }

    /// <summary>It stays where it is, touched by nothing, until the figure is initialised.</summary>
    static SPhysicsLimb BuildLimb(SAnimationLimb bone)
    {
        LimbSettings build = FigureInfo.Current[bone.limbName];
        var limb = new SPhysicsLimb
        {
            limbName = bone.limbName,
            animationLimb = bone,
            turnLag = build.TurnLag,
            leastFirmness = build.LeastFirmness,
            rb = new Body { Kinematic = true, Mass = SUtils.physicsLimbsInfo[bone.limbName].defaultLimbMass },
            col = new Collider(CreateShape(build)) { Enabled = false },
            Configurable = new AngleDrive(),
            boneEndT = new SceneObject("end", ToLimbSpace(build, build.Bone)),
        };
        limb.t = new SceneObject(bone.limbName, build.Joint, build.RagdollAngle, layer: "stickman") { limb, limb.rb, limb.col, limb.Configurable, limb.boneEndT };
        if (build.Density is { } density)
            limb.t.Add(new AdditionalPhysicsParams { Density = density });
        return limb;
    }

    /// <summary>Joints count their angles from the limb above, as poses do.</summary>
    static void ConnectToParent(SPhysicsLimb limb, SPhysicsLimb[] limbs)
    {
        if (SUtils.LimbsConnectionParent[limb.limbName] is not { Length: > 0 } parentName)
            return;
        SPhysicsLimb parent = limbs[SUtils.GetLimb(parentName)];
        limb.type = SPLimbType.child;
        limb.hj = limb.t.Add(new HingeJoint { OtherBody = parent.rb, Anchor = default, OtherAnchor = parent.t.ToLocal(limb.t.Position), ReferenceAngle = 0 });
    }

    static Shape CreateShape(LimbSettings build)
    {
        Vector2 from = ToLimbSpace(build, build.From ?? default), to = ToLimbSpace(build, build.To ?? build.Bone), middle = (from + to) / 2;
        float height = Vector2.Distance(from, to) + 2 * build.Radius, turn = Geometry.AngleOf(to - from) - 90;
        return build.Corner is { } corner ? CreateBluntShape(build.Radius, height / 2, corner, middle, turn) : Shape.Capsule(build.Radius, height, middle, turn);
    }

    static Shape CreateBluntShape(float x, float y, float corner, Vector2 at, float turn) => Shape.Solid(
        [new(x, corner - y), new(x, y - corner), new(x - corner, y), new(corner - x, y), new(-x, y - corner), new(-x, corner - y), new(corner - x, -y), new(x - corner, -y)], at, turn);

    static Vector2 ToLimbSpace(LimbSettings build, Vector2 point) => Geometry.Rotate(point, -build.RagdollAngle);

    static JointParamsPreset CreatePreset(FigureInfo figure, JointsParamsState level, float spring) => new()
    {
        presetName = level.ToString(),
        jointParams = [.. SUtils.limbsNames.Select(limb => Math.Min(spring * figure[limb].Strength, figure[limb].MostSpring)).Select(strength => new JointParams(strength, strength * figure.JointDamping + figure.JointFriction))],
    };

    static SPhysicsLimb[] SelectLimbs(SPhysicsLimb[] limbs, string[] names) => Array.ConvertAll(names, name => limbs[SUtils.GetLimb(name)]);
}
