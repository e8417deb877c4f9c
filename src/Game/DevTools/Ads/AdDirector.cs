using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.DevTools.Ads;

/// <summary>Sees to it that all happens as it was told.</summary>
sealed class AdDirector(SController player, IReadOnlyList<SceneObject> parts, AdThrow script)
{
    /// <summary>How what falls on his head gains speed, and where he aims.</summary>
    const float HatAcceleration = 20, AimDistance = 50;

    readonly HashSet<AdDirection> _started = [];
    bool _isShakenRight;

    SPController Body => player.physicsController;
    SWeaponController Weapons => SPlayer.instance.weapons;

    /// <summary>Before each picture.</summary>
    public void Update(float time, float step)
    {
        if (Weapons.currentWeapon != null)
            Weapons.weaponIK.AimAt(Weapons.weaponIK.armsIKRoot.Position + new Vector2(AimDistance, 0), maxTurn: 180);
        foreach (AdDirection direction in script.Directions.Where(direction => time >= direction.At && (time < direction.Until || !_started.Contains(direction))))
        {
            if (_started.Add(direction))
                Begin(direction);
            if (direction.Part is { } part)
                Move(parts[part], direction, time - direction.At);
            else
                Move(direction, Math.Max(step, direction.Until - time), step);
        }
    }

    void Begin(AdDirection direction)
    {
        switch (direction.Manner)
        {
            case AdManner.Runs: player.animationController.PlayRunAnimation(1); break;
            case AdManner.Flies: player.PerformRunJump(new() { speedPercent = 0 }); break;
            case AdManner.Stands: player.movement.Walk(direction.Clip, lean: 0); return;
            case AdManner.Collapses: player.movement.GoLimp(); break;
            case AdManner.Aims:
                Weapons.TryEnterShootMode(player, out _);
                SlowmotionManager.instance.StopSlowmotion();
                break;
            case AdManner.Shoots: Weapons.currentWeapon!.StartKickback(); break;
        }
        if (direction.Place is { } position)
            MoveFigure(new Vector2(0, TestArena.Depth) + position - Body.GetRootT().Position);
        if (direction.Clip != "")
            player.PlayStunt(direction.Clip, 0.15f);
    }

    void Move(AdDirection direction, float remainingTime, float step)
    {
        if (player.State.Value == SCState.animation)
        {
            player.animationController.Object.Position += new Vector2(direction.SpeedX ?? 0, 0) * step;
            return;
        }
        Vector2 speed = Body.GetMeanVelocity();
        Body.AddVelocityToAllLimbs(new Vector2(direction.SpeedX ?? speed.X, direction.SpeedY ?? speed.Y) - speed);
        if (direction.Shake != 0)
            MoveFigure(new((_isShakenRight = !_isShakenRight) ? direction.Shake : -direction.Shake, 0));
        if (direction.Angle is { } angle)
            RotateFigure(MathF.IEEERemainder(angle - Body.GetRootT().Angle, 360) / remainingTime);
    }

    void MoveFigure(Vector2 offset)
    {
        foreach (SPhysicsLimb limb in Body.physicsLimbs)
            limb.t.Position += offset;
    }

    /// <summary>As if he were made of one piece.</summary>
    void RotateFigure(float spin)
    {
        (Vector2 center, Vector2 speed, float radians) = (Body.GetRootT().Position, Body.GetMeanVelocity(), float.DegreesToRadians(spin));
        foreach (SPhysicsLimb limb in Body.physicsLimbs)
        {
            Vector2 arm = limb.t.Position - center;
            limb.rb.Velocity = speed + radians * new Vector2(-arm.Y, arm.X);
            limb.rb.Spin = radians;
        }
    }

    void Move(SceneObject part, AdDirection direction, float time)
    {
        if (!part.Exists())
            return;
        if (direction.Breaks)
        {
            part.Destroy();
            return;
        }
        if (direction.Loosens)
            part.Get<Joint>()!.Enabled = false;
        Body? body = part.Get<Body>();
        if (direction.Beside is { } beside)
            part.Position = new Vector2(Body.GetRootT().Position.X, TestArena.Depth) + beside;
        if (direction.Hat is { } height)
        {
            SceneObject head = Body.GetPhysicsLimb("head")!.t;
            float above = Math.Max(0, height - HatAcceleration / 2 * time * time);
            part.Get<Collider>()?.Enabled = false;
            (part.Position, part.Angle) = (head.ToWorld(new(0, direction.HatHeight)) + new Vector2(0, above), above > 0 ? 0 : head.Angle);
        }
        body?.Velocity = new(direction.SpeedX ?? 0, direction.SpeedY ?? 0);
        body?.Spin = 0;
    }
}
