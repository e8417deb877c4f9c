using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Animation;
using Mirevale.Stick.Core;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.DevTools.Figure;

/// <summary>Measures what the figure does. Each trial takes place on ground of its own, far below everything else.</summary>
public static class FigureTrials
{
    const float Depth = -300, HipHeight = 0.9f;
    const float WideGap = 0.03f, Still = 0.02f, CloseToPose = 10;

    /// <summary>Upright against a wall 14 metres away, until it lies still, for ten seconds at most.</summary>
    public static async Task<ThrowResult> Throw(float speed, float angle, JointsParamsState strength)
    {
        using Trial trial = new();
        SPController ragdoll = trial.Add(Pose("Standing_0"), strength, HipHeight).physicsController;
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

    /// <summary>Upright from some height onto its feet. Gives how high its hip comes when it bounces.</summary>
    public static async Task<float> Bounce(float height)
    {
        using Trial trial = new();
        SPController ragdoll = trial.Add(Pose("Standing_0"), JointsParamsState.strong_2_joint, HipHeight + height).physicsController;
        await After.True(() => ragdoll.isGrounded);
        float bounce = 0;
        for (double end = Clock.StepNow + 2; Clock.StepNow < end; await After.Step)
            bounce = Math.Max(bounce, ragdoll.physicsLimbs[0].t.Position.Y - Depth);
        return bounce;
    }

    /// <summary>An enemy stands and breathes, is pushed against the chest, and has as long again. Gives how high its head is then.</summary>
    public static async Task<float> Stand(float push, double seconds)
    {
        using Trial trial = new();
        SController enemy = trial.AddEnemy();
        await After.Seconds((float)seconds);
        enemy.physicsController.GetPhysicsLimb("spine2")!.rb.Push(new(-push, 0), ForceKind.Impulse);
        await After.Seconds((float)seconds);
        return enemy.physicsController.GetPhysicsLimb("head")!.t.Position.Y - Depth;
    }

    /// <summary>An enemy holds its pose. Gives how far any of its limbs strays.</summary>
    public static async Task<float> Hold(double seconds)
    {
        using Trial trial = new();
        SController enemy = trial.AddEnemy();
        enemy.animationController.EnableAnimator(false);
        SPhysicsLimb[] limbs = enemy.physicsController.physicsLimbs;
        await After.Seconds(2);
        Vector2[] places = [.. limbs.Select(limb => limb.t.Position)];
        float strayed = 0;
        for (double end = Clock.StepNow + seconds; Clock.StepNow < end; await After.Step)
            strayed = Math.Max(strayed, limbs.Zip(places).Max(pair => Vector2.Distance(pair.First.t.Position, pair.Second)));
        return strayed;
    }

    /// <summary>The player lies on its back or its face, gets up by itself and walks.</summary>
    public static async Task<WalkResult> Walk(bool fromBack)
    {
        using Trial trial = new();
        SController player = trial.AddPlayer(HipHeight);
        player.PerformRunJump(new() { jumpAngle = fromBack ? 130 : 50, speedPercent = 0.3f });
        await After.Seconds(5);
        SPController ragdoll = player.physicsController;
        SceneObject neck = ragdoll.GetPhysicsLimb("head")!.t;
        FigureWords.Walk(player);
        double start = Clock.StepNow;
        float highestSole = 0, lowestNeck = float.MaxValue;
        for (; neck.Position.Y - Depth < 1.3f && Clock.StepNow < start + 5; await After.Step)
            highestSole = Math.Max(highestSole, Math.Max(SoleOf("rleg3"), SoleOf("lleg3")));
        (double up, float x) = (Clock.StepNow, neck.Position.X);
        for (; Clock.StepNow < up + 10; await After.Step)
            lowestNeck = Math.Min(lowestNeck, neck.Position.Y - Depth);
        return new(up - start, highestSole, neck.Position.X - x, lowestNeck);

        float SoleOf(string foot) => ragdoll.GetPhysicsLimb(foot)!.col.Bounds.Low.Y - Depth;
    }

    /// <summary>In free fall from one pose to another. Gives how long the joints are off by more than 10 degrees on average.</summary>
    public static async Task<double> Follow(StickPose from, StickPose to, JointsParamsState strength)
    {
        using Trial trial = new();
        SController figure = trial.Add(from, strength, height: 100);
        figure.activeAnimation.SetPose(to);
        double start = Clock.StepNow, reached = start;
        while (Clock.StepNow < start + 3)
        {
            await After.Step;
            if (figure.physicsController.physicsLimbs.Zip(to.Angles).Skip(1).Average(pair => MathF.Abs(pair.First.hj!.Angle - pair.Second)) > CloseToPose)
                reached = Clock.StepNow;
        }
        return reached - start;
    }

    /// <summary>The player is thrown level at an enemy who stands 1.2 metres away. Gives how much health the enemy loses.</summary>
    public static async Task<float> Ram(float speed)
    {
        using Trial trial = new();
        SController enemy = trial.AddEnemy(1.2f), player = trial.AddPlayer(HipHeight);
        await After.Seconds(1);
        player.PerformRunJump(new() { speedPercent = speed / player.physicsController.runJumpForce });
        await After.Seconds(3);
        return enemy.maxHealth - enemy.health;
    }

    /// <summary>The player falls upright. Gives how much health he loses.</summary>
    public static async Task<float> Land(float height)
    {
        using Trial trial = new();
        SController player = trial.AddPlayer(HipHeight + height);
        player.PerformRunJump(new());
        await After.Seconds(4);
        return player.maxHealth - player.health;
    }

    public static StickPose Pose(string name) => Assets.Get<SO_StickPose>($"StickPoses/{name}")!.Pose;

    static float Fastest(SPController ragdoll) => ragdoll.physicsLimbs.Max(limb => limb.rb.Velocity.Length());

    static float GapOf(SPhysicsLimb limb) => limb.hj is { Other: { } other } joint ? Vector2.Distance(limb.t.Position, other.Object.ToWorld(joint.OtherAnchor)) : 0;

    static float OverbentBy(SPhysicsLimb limb) => limb.hj is { Limits: { } limits } joint ? Math.Max(limits.Min - joint.Angle, joint.Angle - limits.Max) : 0;

    /// <summary>Ground with a wall for figures that face right.</summary>
    sealed class Trial : IDisposable
    {
        readonly SceneObject _place = new("trial", at: new(0, Depth), layer: "ground")
        {
            new Collider(Shape.Box(200, 2, new(0, -1))),
            new Collider(Shape.Box(2, 100, new(15, 50))),
        };

        public Trial() => Scenes.Active.Add(_place);

        /// <summary>It keeps its pose.</summary>
        public SController Add(StickPose pose, JointsParamsState strength, float height)
        {
            SController figure = Place("Figure", new(0, height), pose);
            figure.animationController.EnableAnimator(false);
            figure.InitializeWithSettings(new() { ownerType = StickmanOwnerType.AI, orientation = SOrientation.right, jointParamsState = strength, applyAnimationControllerPose = true });
            return figure;
        }

        public SController AddPlayer(float height)
        {
            SController figure = Place("Player", new(0, height), Pose("Standing_0"));
            figure.Get<SPlayer>()!.InitializePlayer();
            return figure;
        }

        public SController AddEnemy(float x = 0)
        {
            SController figure = Place("Enemy", new(x, HipHeight), Pose("Standing_0"));
            figure.Get<SEnemy>()!.ConfigureEnemy();
            return figure;
        }

        public void Dispose() => _place.Destroy();

        SController Place(string template, Vector2 at, StickPose pose)
        {
            SController figure = Assets.Get<Template>($"Prefabs/Stick/{template}")!.Create<SController>(_place);
            figure.Object.LocalPosition = at;
            figure.activeAnimation.SetPose(pose);
            return figure;
        }
    }
}
