using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Ads;

/// <summary>Moves the figure and the set of an ad according to the ad's script.</summary>
sealed class AdDirector(SController player, IReadOnlyList<SceneObject> parts, AdThrow script)
{
    const float HatAcceleration = 20,   // m/s²
        AimDistance = 50;   // metres

    readonly HashSet<AdInstruction> _startedInstructions = [];
    bool _isShakenRight;

    SPController Body => player.physicsController;
    SWeaponController Weapons => SPlayer.instance.weapons;

    /// <summary>Carries out all current instructions. Called before each frame is recorded.</summary>
    public void Update(float time, float step)
    {
        if (Weapons.currentWeapon != null)
            Weapons.weaponIK.AimAt(Weapons.weaponIK.armsIKRoot.Position + new Vector2(AimDistance, 0), maxTurn: 180);
        foreach (AdInstruction instruction in script.Directions.Where(instruction => time >= instruction.At && (time < instruction.Until || !_startedInstructions.Contains(instruction))))
        {
            if (_startedInstructions.Add(instruction))
                Begin(instruction);
            if (instruction.Part is { } part)
                Move(parts[part], instruction, time - instruction.At);
            else
                Move(instruction, Math.Max(step, instruction.Until - time), step);
        }
    }

    void Begin(AdInstruction instruction)
    {
        switch (instruction.Manner)
        {
            case AdAction.Runs: player.animationController.PlayRunAnimation(1); break;
            case AdAction.Flies: player.PerformRunJump(new() { speedPercent = 0 }); break;
            case AdAction.Stands: player.movement.Walk(instruction.Clip, lean: 0); return;
            case AdAction.Collapses: player.movement.GoLimp(); break;
            case AdAction.Aims:
                Weapons.TryEnterShootMode(player, out _);
                SlowmotionManager.instance.StopSlowmotion();
                break;
            case AdAction.Shoots: Weapons.currentWeapon!.StartKickback(); break;
        }
        if (instruction.Place is { } position)
            MoveFigure(new Vector2(0, TestArena.GroundY) + position - Body.GetRootT().Position);
        if (instruction.Clip != "")
            player.PlayStunt(instruction.Clip, 0.15f);
    }

    void Move(AdInstruction instruction, float remainingTime, float step)
    {
        if (player.State.Value == SCState.animation)
        {
            player.animationController.Object.Position += new Vector2(instruction.SpeedX ?? 0, 0) * step;
            return;
        }
        Vector2 velocity = Body.GetMeanVelocity();
        Body.AddVelocityToAllLimbs(new Vector2(instruction.SpeedX ?? velocity.X, instruction.SpeedY ?? velocity.Y) - velocity);
        if (instruction.Shake != 0)
            MoveFigure(new((_isShakenRight = !_isShakenRight) ? instruction.Shake : -instruction.Shake, 0));
        if (instruction.Angle is { } angle)
            RotateFigure(MathF.IEEERemainder(angle - Body.GetRootT().Angle, 360) / remainingTime);
    }

    void MoveFigure(Vector2 offset)
    {
        foreach (SPhysicsLimb limb in Body.physicsLimbs)
            limb.t.Position += offset;
    }

    /// <summary>Rotates the figure like a rigid body.</summary>
    void RotateFigure(float spin)
    {
        (Vector2 center, Vector2 velocity, float radians) = (Body.GetRootT().Position, Body.GetMeanVelocity(), float.DegreesToRadians(spin));
        foreach (SPhysicsLimb limb in Body.physicsLimbs)
        {
            Vector2 offset = limb.t.Position - center;
            limb.rb.Velocity = velocity + radians * new Vector2(-offset.Y, offset.X);
            limb.rb.Spin = radians;
        }
    }

    void Move(SceneObject part, AdInstruction instruction, float time)
    {
        if (!part.Exists())
            return;
        if (instruction.Breaks)
        {
            part.Destroy();
            return;
        }
        if (instruction.Loosens)
            part.Get<Joint>()!.Enabled = false;
        Body? body = part.Get<Body>();
        if (instruction.Beside is { } beside)
            part.Position = new Vector2(Body.GetRootT().Position.X, TestArena.GroundY) + beside;
        if (instruction.Hat is { } height)
        {
            SceneObject head = Body.GetPhysicsLimb("head")!.t;
            float heightAbove = Math.Max(0, height - HatAcceleration / 2 * time * time);
            part.Get<Collider>()?.Enabled = false;
            (part.Position, part.Angle) = (head.ToWorld(new(0, instruction.HatHeight)) + new Vector2(0, heightAbove), heightAbove > 0 ? 0 : head.Angle);
        }
        body?.Velocity = new(instruction.SpeedX ?? 0, instruction.SpeedY ?? 0);
        body?.Spin = 0;
    }
}
