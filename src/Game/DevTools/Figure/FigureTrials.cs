using Mirevale.Stick.Animation;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.DevTools.Figure;

/// <summary>Measures what the figure does. Each trial takes place on ground of its own, far below everything else.</summary>
public static class FigureTrials
{
    const float Depth = -300, HipHeight = 0.9f, EnemyMass = 0.5f;
    const float WideGap = 0.03f, Still = 0.02f, CloseToPose = 10;

    /// <summary>Upright against a wall 14 metres away, until it lies still, for ten seconds at most.</summary>
    public static async Task<ThrowResult> Throw(float speed, float angle, JointsParamsState strength)
    {
        using Trial trial = new(Pose("Standing_0"), strength, HipHeight);
        SPController ragdoll = trial.Figure.physicsController;
        ragdoll.AddVelocityToAllLimbs(Geometry.Direction(angle) * speed);
        var result = new ThrowResult();
        for (double end = Clock.StepNow + 10; Clock.StepNow < end && Fastest(ragdoll) > Still;)
        {
            await After.Step;
            float gap = ragdoll.physicsLimbs.Max(GapOf);
            result = new(Math.Max(result.WidestGap, gap), result.GapingSteps + (gap > WideGap ? 1 : 0), ragdoll.physicsLimbs.Max(OverbentBy), Clock.StepNow - end + 10);
        }
        return result;
    }

    /// <summary>An enemy stands and breathes, is pushed against the chest, and has as long again. Gives how high its head is then.</summary>
    public static async Task<float> Stand(float push, double seconds)
    {
        using Trial trial = Enemy();
        trial.Figure.animationController.EnableAnimator(true);
        await After.Seconds((float)seconds);
        trial.Figure.physicsController.GetPhysicsLimb("spine2")!.rb.Push(new(-push, 0), ForceKind.Impulse);
        await After.Seconds((float)seconds);
        return trial.Figure.physicsController.GetPhysicsLimb("head")!.t.Position.Y - Depth;
    }

    /// <summary>An enemy holds its pose. Gives how far any of its limbs strays.</summary>
    public static async Task<float> Hold(double seconds)
    {
        using Trial trial = Enemy();
        await After.Seconds(2);
        SPhysicsLimb[] limbs = trial.Figure.physicsController.physicsLimbs;
        Vector2[] places = [.. limbs.Select(limb => limb.t.Position)];
        float strayed = 0;
        for (double end = Clock.StepNow + seconds; Clock.StepNow < end; await After.Step)
            strayed = Math.Max(strayed, limbs.Zip(places).Max(pair => Vector2.Distance(pair.First.t.Position, pair.Second)));
        return strayed;
    }

    /// <summary>In free fall from one pose to another. Gives how long the joints are off by more than 10 degrees on average.</summary>
    public static async Task<double> Follow(StickPose from, StickPose to, JointsParamsState strength)
    {
        using Trial trial = new(from, strength, height: 100);
        trial.Figure.activeAnimation.SetPose(to);
        double start = Clock.StepNow, reached = start;
        while (Clock.StepNow < start + 3)
        {
            await After.Step;
            if (trial.Figure.physicsController.physicsLimbs.Zip(to.Angles).Skip(1).Average(pair => MathF.Abs(pair.First.hj!.Angle - pair.Second)) > CloseToPose)
                reached = Clock.StepNow;
        }
        return reached - start;
    }

    public static StickPose Pose(string name) => Assets.Get<SO_StickPose>($"StickPoses/{name}")!.Pose;

    static Trial Enemy()
    {
        var trial = new Trial(Pose("Standing_0"), JointsParamsState.default_joint, HipHeight);
        trial.Figure.physicsControllerSettings = new() { useActiveAnimation = true, useStabilization = true };
        trial.Figure.physicsController.LimbsRbAction(static body => body.Mass *= EnemyMass);
        return trial;
    }

    static float Fastest(SPController ragdoll) => ragdoll.physicsLimbs.Max(limb => limb.rb.Velocity.Length());

    static float GapOf(SPhysicsLimb limb) => limb.hj is { Other: { } other } joint ? Vector2.Distance(limb.t.Position, other.Object.ToWorld(joint.OtherAnchor)) : 0;

    static float OverbentBy(SPhysicsLimb limb) => limb.hj is { Limits: { } limits } joint ? Math.Max(limits.Min - joint.Angle, joint.Angle - limits.Max) : 0;

    /// <summary>A figure that faces right and keeps its pose, on ground with a wall.</summary>
    sealed class Trial : IDisposable
    {
        readonly SceneObject _place = new("trial", at: new(0, Depth), layer: "ground")
        {
            new Collider(Shape.Box(200, 2, new(0, -1))),
            new Collider(Shape.Box(2, 100, new(15, 50))),
        };

        public readonly SController Figure;

        public Trial(StickPose pose, JointsParamsState strength, float height)
        {
            Scenes.Active.Add(_place);
            Figure = Assets.Get<Template>("Prefabs/Stick/Figure")!.Create<SController>(_place);
            Figure.Object.LocalPosition = new(0, height);
            Figure.animationController.EnableAnimator(false);
            Figure.activeAnimation.SetPose(pose);
            Figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = SOrientation.right, jointParamsState = strength, applyAnimationControllerPose = true });
        }

        public void Dispose() => _place.Destroy();
    }
}
