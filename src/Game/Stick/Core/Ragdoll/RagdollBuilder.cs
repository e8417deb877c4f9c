using Mirevale.Core.Bodies;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Stick.Core.Ragdoll;

static class RagdollBuilder
{
    /// <summary>Builds a ragdoll in the skeleton's pose. Its limbs are siblings, held together only by their joints.</summary>
    public static SPController Build(SAController skeleton)
    {
        FigureInfo figure = FigureInfo.Current;
        RagdollInfo info = figure.Ragdoll;
        SPhysicsLimb[] limbs = Array.ConvertAll(skeleton.animationLimbs, BuildLimb);
        foreach (SPhysicsLimb limb in limbs)
            ConnectToParent(limb, limbs);
        SPhysicsLimb[] uprightLimbs = SelectLimbs(limbs, info.UprightLimbs);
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
            stabilizationLimbs = Array.ConvertAll(uprightLimbs, limb => limb.rb),
            NewStabilizationLimbs = Array.ConvertAll(uprightLimbs, limb => new StabilizationLimb(limb.Configurable, limb)),
            limpImpact = info.LimpingHit,
            limpRecoveryTime = info.LimpTime,
            collapsedPose = [.. SUtils.limbsNames.Select(limb => info.Heap.GetValueOrDefault(limb))],
            groundedLayerMask = info.GroundLayers,
            grabLimbs = Array.ConvertAll(SelectLimbs(limbs, ["rarm2", "larm2"]), arm => new GrabLimb { limb = arm.rb, grabPoint = arm.boneEndT, limbName = arm.limbName }),
            grabSettings = figure.Hands with { },
            paramsPresets = [.. figure.JointSprings.Select(strength => CreatePreset(figure, strength.Key, strength.Value))],
        };
        var root = new SceneObject("Physics") { ragdoll };
        foreach (SPhysicsLimb limb in limbs)
            root.Add(limb.t);
        return ragdoll;
    }

    /// <summary>Builds a limb that can neither move nor collide until the figure is initialised.</summary>
    static SPhysicsLimb BuildLimb(SAnimationLimb bone)
    {
        LimbSettings settings = FigureInfo.Current[bone.limbName];
        var limb = new SPhysicsLimb
        {
            limbName = bone.limbName,
            animationLimb = bone,
            turnLag = settings.TurnLag,
            minJointStrength = settings.MinStrength,
            rb = new Body { Kinematic = true, Mass = SUtils.physicsLimbsInfo[bone.limbName].defaultLimbMass },
            col = new Collider(CreateShape(settings)) { Enabled = false },
            Configurable = new AngleDrive(),
            boneEndT = new SceneObject("end", ToLimbSpace(settings, settings.Bone)),
        };
        limb.t = new SceneObject(bone.limbName, settings.Joint, settings.RagdollAngle, layer: "stickman") { limb, limb.rb, limb.col, limb.Configurable, limb.boneEndT };
        if (settings.Density is { } density)
            limb.t.Add(new AdditionalPhysicsParams { Density = density });
        return limb;
    }

    /// <summary>Connects a limb to its parent with a joint. The joint's angle is relative to the parent, as in <see cref="StickPose"/>.</summary>
    static void ConnectToParent(SPhysicsLimb limb, SPhysicsLimb[] limbs)
    {
        if (SUtils.LimbsConnectionParent[limb.limbName] is not { Length: > 0 } parentName)
            return;
        SPhysicsLimb parent = limbs[SUtils.GetLimb(parentName)];
        limb.type = SPLimbType.child;
        limb.hj = limb.t.Add(new HingeJoint { OtherBody = parent.rb, Anchor = default, OtherAnchor = parent.t.ToLocal(limb.t.Position), ReferenceAngle = 0 });
    }

    static Shape CreateShape(LimbSettings settings)
    {
        Vector2 start = ToLimbSpace(settings, settings.From ?? default), end = ToLimbSpace(settings, settings.To ?? settings.Bone), center = (start + end) / 2;
        float height = Vector2.Distance(start, end) + 2 * settings.Radius, angle = Geometry.AngleOf(end - start) - 90;
        return settings.Corner is { } corner ? CreateChamferedBox(settings.Radius, height / 2, corner, center, angle) : Shape.Capsule(settings.Radius, height, center, angle);
    }

    static Shape CreateChamferedBox(float halfWidth, float halfHeight, float corner, Vector2 center, float angle) => Shape.Solid(
        [new(halfWidth, corner - halfHeight), new(halfWidth, halfHeight - corner), new(halfWidth - corner, halfHeight), new(corner - halfWidth, halfHeight), new(-halfWidth, halfHeight - corner), new(-halfWidth, corner - halfHeight), new(corner - halfWidth, -halfHeight), new(halfWidth - corner, -halfHeight)], center, angle);

    static Vector2 ToLimbSpace(LimbSettings settings, Vector2 point) => Geometry.Rotate(point, -settings.RagdollAngle);

    static JointParamsPreset CreatePreset(FigureInfo figure, JointsParamsState strength, float spring) => new()
    {
        presetName = strength.ToString(),
        jointParams = [.. SUtils.limbsNames.Select(limb => Math.Min(spring * figure[limb].Strength, figure[limb].MaxSpring)).Select(stiffness => new JointParams(stiffness, stiffness * figure.JointDamping + figure.JointFriction))],
    };

    static SPhysicsLimb[] SelectLimbs(SPhysicsLimb[] limbs, string[] names) => Array.ConvertAll(names, name => limbs[SUtils.GetLimb(name)]);
}
