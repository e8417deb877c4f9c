using Mirevale.DevTools.Sandbox;
using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Animation;

namespace Mirevale.DevTools.Figure;

/// <summary>Measures how figures behave, each time in a new <see cref="TestArena"/>.</summary>
public static class FigureBenchmark
{
    const float GroundY = TestArena.GroundY, HipHeight = TestArena.HipHeight;
    const float WideGap = 0.03f,   // metres
        MaxRestSpeed = 0.02f,   // m/s
        PoseTolerance = 10;   // degrees

    /// <summary>Throws an upright figure at a wall 14 metres away, then waits until it lies still, or for ten seconds at most.</summary>
    public static async Task<ThrowResult> MeasureThrow(float speed, float angle, JointsParamsState strength)
    {
        using TestArena arena = new();
        SPController ragdoll = arena.Add(GetPose("Standing_0"), strength, HipHeight).physicsController;
        ragdoll.AddVelocityToAllLimbs(Geometry.Direction(angle) * speed);
        var result = new ThrowResult();
        for (double end = Clock.PhysicsNow + 10; Clock.PhysicsNow < end && ragdoll.GetMaxSpeed() > MaxRestSpeed;)
        {
            await After.Step;
            float gap = ragdoll.GetGap();
            result = new(Math.Max(result.MaxGap, gap), result.WideGapSteps + (gap > WideGap ? 1 : 0), Math.Max(result.MaxOverbend, ragdoll.GetOverbend()), ragdoll.GetOverbend(), Clock.PhysicsNow - end + 10);
        }
        return result;
    }

    /// <summary>Drops an upright figure on its feet. Returns how high the hip bounces, in metres.</summary>
    public static async Task<float> MeasureBounceHeight(float height)
    {
        using TestArena arena = new();
        SPController ragdoll = arena.Add(GetPose("Standing_0"), JointsParamsState.strong_2_joint, HipHeight + height).physicsController;
        await After.True(() => ragdoll.isGrounded);
        float maxHeight = 0;
        for (double end = Clock.PhysicsNow + 2; Clock.PhysicsNow < end; await After.Step)
            maxHeight = Math.Max(maxHeight, ragdoll.physicsLimbs[0].t.Position.Y - GroundY);
        return maxHeight;
    }

    /// <summary>Lets an enemy stand for a while, pushes it in the chest, and waits for the same time again. Returns the height of the enemy's neck, in metres.</summary>
    public static async Task<float> MeasureStanding(float impulse, double seconds)
    {
        using TestArena arena = new();
        SController enemy = arena.AddEnemy();
        await After.Seconds((float)seconds);
        enemy.physicsController.GetPhysicsLimb("spine2")!.rb.AddForce(new(-impulse, 0), ForceKind.Impulse);
        await After.Seconds((float)seconds);
        return enemy.physicsController.GetPhysicsLimb("head")!.t.Position.Y - GroundY;
    }

    /// <summary>Pushes an enemy in the chest ten times, half a second apart. Returns the height of the enemy's neck, in metres.</summary>
    public static async Task<float> MeasureRepeatedPushes(float impulse)
    {
        using TestArena arena = new();
        SController enemy = arena.AddEnemy();
        await After.Seconds(1);
        for (int i = 0; i < 10; i++)
        {
            enemy.physicsController.GetPhysicsLimb("spine2")!.rb.AddForce(new(-impulse, 0), ForceKind.Impulse);
            await After.Seconds(0.5f);
        }
        return enemy.physicsController.GetPhysicsLimb("head")!.t.Position.Y - GroundY;
    }

    /// <summary>Puts a weight in an enemy's outstretched hand for five seconds. Returns how far the hand drops and the height of the neck, both in metres.</summary>
    public static async Task<(float HandDrop, float NeckHeight)> MeasureCarrying(float mass)
    {
        using TestArena arena = new();
        SController enemy = arena.AddEnemy();
        enemy.animationController.EnableAnimator(false);
        float[] angles = [.. GetPose("Standing_0").Angles];
        (angles[SUtils.GetLimb("rarm1")], angles[SUtils.GetLimb("rarm2")]) = (90, 0);
        enemy.activeAnimation.SetPose(new() { Angles = angles });
        await After.Seconds(1);
        SPhysicsLimb hand = enemy.physicsController.GetPhysicsLimb("rarm2")!;
        float height = hand.boneEndT.Position.Y;
        var load = new SceneObject("load", position: hand.boneEndT.Position, layer: "decoration") { new Body { Mass = mass }, new Collider(Shape.Box(0.3f, 0.1f)), new WeldJoint { OtherBody = hand.rb } };
        Scenes.Active.Add(load);
        await After.Seconds(5);
        float sinkDistance = height - load.Position.Y, neckHeight = enemy.GetLimb("head").GetTransform().Position.Y - GroundY;
        load.Destroy();
        return (sinkDistance, neckHeight);
    }

    /// <summary>Lets an enemy hold its pose. Returns how far its limbs drift at most, in metres.</summary>
    public static async Task<float> MeasurePoseDrift(double seconds)
    {
        using TestArena arena = new();
        SController enemy = arena.AddEnemy();
        enemy.animationController.EnableAnimator(false);
        SPhysicsLimb[] limbs = enemy.physicsController.physicsLimbs;
        await After.Seconds(2);
        Vector2[] positions = [.. limbs.Select(limb => limb.t.Position)];
        float maxOffset = 0;
        for (double end = Clock.PhysicsNow + seconds; Clock.PhysicsNow < end; await After.Step)
            maxOffset = Math.Max(maxOffset, limbs.Zip(positions).Max(pair => Vector2.Distance(pair.First.t.Position, pair.Second)));
        return maxOffset;
    }

    /// <summary>Makes the player's figure get up from its back or face and walk.</summary>
    public static async Task<WalkResult> MeasureWalking(bool fromBack)
    {
        using TestArena arena = new();
        SController player = arena.AddPlayer(HipHeight);
        player.PerformRunJump(new() { jumpAngle = fromBack ? 130 : 50, speedPercent = 0.3f });
        await After.Seconds(5);
        SPController ragdoll = player.physicsController;
        SceneObject neck = ragdoll.GetPhysicsLimb("head")!.t;
        FigureSandbox.Walk(player, enable: true);
        double start = Clock.PhysicsNow;
        float maxSoleHeight = 0, minNeckHeight = float.MaxValue;
        for (; neck.Position.Y - GroundY < 1.3f && Clock.PhysicsNow < start + 5; await After.Step)
            maxSoleHeight = Math.Max(maxSoleHeight, Math.Max(GetSoleHeight("rleg3"), GetSoleHeight("lleg3")));
        (double standingTime, float x) = (Clock.PhysicsNow, neck.Position.X);
        for (; Clock.PhysicsNow < standingTime + 10; await After.Step)
            minNeckHeight = Math.Min(minNeckHeight, neck.Position.Y - GroundY);
        return new(standingTime - start, maxSoleHeight, neck.Position.X - x, minNeckHeight);

        float GetSoleHeight(string foot) => ragdoll.GetPhysicsLimb(foot)!.col.Bounds.Low.Y - GroundY;
    }

    /// <summary>Gives a falling figure a new pose. Returns how long its joints take to come within 10 degrees of this pose on average, in seconds.</summary>
    public static async Task<double> MeasurePoseChangeTime(StickPose startPose, StickPose endPose, JointsParamsState strength)
    {
        using TestArena arena = new();
        SController figure = arena.Add(startPose, strength, height: 100);
        figure.activeAnimation.SetPose(endPose);
        double start = Clock.PhysicsNow, reachedTime = start;
        while (Clock.PhysicsNow < start + 3)
        {
            await After.Step;
            if (figure.physicsController.GetPoseError() > PoseTolerance)
                reachedTime = Clock.PhysicsNow;
        }
        return reachedTime - start;
    }

    /// <summary>Makes a standing figure jump. Returns the farthest any of its limbs moves between two frames, in metres.</summary>
    public static async Task<float> MeasureTakeOff()
    {
        using TestArena arena = new();
        SController player = arena.AddPlayer(HipHeight);
        await After.Seconds(0.5f);
        player.PerformJump(new() { jumpAngle = 30, stageRotation = 45 });
        return await MeasureMaxLimbJump(player, () => player.State.Value == SCState.physics && player.physicsController.GetRootT().Position.Y - GroundY > 2);
    }

    /// <summary>Blends a figure lying on the ground back into its animation.</summary>
    public static async Task<GetUpResult> MeasureGettingUp(float jumpAngle)
    {
        using TestArena arena = new();
        SController player = arena.AddPlayer(HipHeight);
        player.PerformRunJump(new() { jumpAngle = jumpAngle, speedPercent = 0.5f });
        await After.Seconds(5);
        float health = player.health;
        player.animationController.Object.Position = new(player.physicsController.GetRootT().Position.X, GroundY + HipHeight);
        player.animationController.PlayRunIdleAnimation();
        player.lerpController.LerpPhysicsToAnimationIK(player, null);
        float maxJump = await MeasureMaxLimbJump(player, () => player.State.Value == SCState.animation);
        return new(maxJump, player.physicsController.physicsLimbs.Zip(player.animationController.animationLimbs).Max(pair => Vector2.Distance(pair.First.t.Position, pair.Second.t.Position)), health - player.health);
    }

    /// <summary>Throws the player's figure at an enemy 1.2 metres away. Returns how much health the enemy loses and the height of its neck, in metres.</summary>
    public static async Task<(float HealthLost, float NeckHeight)> MeasureRamming(float speed)
    {
        using TestArena arena = new();
        SController enemy = arena.AddEnemy(1.2f), player = arena.AddPlayer(HipHeight);
        SPlayer.instance = player.Get<SPlayer>()!;
        await After.Seconds(1);
        player.PerformRunJump(new() { speedPercent = speed / player.physicsController.runJumpForce });
        await After.Seconds(3);
        return (enemy.maxHealth - enemy.health, enemy.GetLimb("head").GetTransform().Position.Y - GroundY);
    }

    /// <summary>Drops the player's figure on its feet. Returns how much health it loses.</summary>
    public static async Task<float> MeasureLandingDamage(float height)
    {
        using TestArena arena = new();
        SController player = arena.AddPlayer(HipHeight + height);
        player.PerformRunJump(new());
        await After.Seconds(4);
        return player.maxHealth - player.health;
    }

    static async Task<float> MeasureMaxLimbJump(SController figure, Func<bool> isOver)
    {
        float maxDistance = 0;
        await After.FrameEnd;   // limbs only reach their final positions at the end of the frame
        for (Vector2[] before = GetPositions(); !isOver(); before = GetPositions())
        {
            await After.FrameEnd;
            maxDistance = Math.Max(maxDistance, before.Zip(GetPositions()).Max(pair => Vector2.Distance(pair.First, pair.Second)));
        }
        return maxDistance;

        Vector2[] GetPositions() => Array.ConvertAll(figure.GetVisibleLimbs().GetLimbs(), limb => limb.GetTransform().Position);
    }

    public static StickPose GetFirstPose(string clip) => new PoseFile(clip, Assets.Get<MotionClip>($"Stick/Clips/{clip}")).GetPose(0).Pose;

    public static StickPose GetPose(string name) => Assets.Get<SO_StickPose>($"StickPoses/{name}")!.Pose;
}
