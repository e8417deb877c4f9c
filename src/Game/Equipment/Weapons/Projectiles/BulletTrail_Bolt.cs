using Korvo.Audio;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A bolt that goes through whoever is in its way and takes him along. It moves in steps, as bodies do.</summary>
public class BulletTrail_Bolt : BulletTrail
{
    /// <summary>In metres from the tip to whom it went through last, and from each to the one before.</summary>
    const float FirstLimbOffset = 0.35f, LimbSpacing = 0.45f;

    /// <summary>In metres: limbs move. So far one may still be ahead, and so far beside the way, further out the bolt misses it.</summary>
    const float HookTolerance = 0.2f, MaxSideOffset = 0.35f;

    /// <summary>In metres a second: with so much of his speed a body reaches the wall, and so fast at most it is carried on where there is none.</summary>
    const float WallImpactSpeed = 4, MaxCarrySpeed = 20;

    /// <summary>In game seconds: so long the player hangs on it, and so long it flies on if there is no wall.</summary>
    const float PlayerHookTime = 3, MaxFlightTime = 10;

    readonly EngineLogger _log = new("BulletTrail_Bolt");

    public float Mass;

    /// <summary>Only a bolt that flies on touches things.</summary>
    public Collider Hull;
    public AudioInfoSO? HitGroundAudio, HitLimbsAudio;

    /// <summary>In metres, from the start.</summary>
    float _distance;
    bool _hasHit;
    BoltLaunchArgs _args = new();
    Body? _rigidbody;

    public bool IsFlying => Object.Active && !_hasHit;

    float Length => Vector2.Distance(_args.StartPos, _args.EndPos);

    public void Launch(BoltLaunchArgs args)
    {
        Init(args.StartPos, args.EndPos, args.Speed);
        _log.Info($"Launch: {args.StartPos} -> {args.EndPos} | Speed: {args.Speed}");
        (_args, _distance, _hasHit) = (args, 0, false);
        Object.Add(_rigidbody = new Body { Mass = Mass, Kinematic = true });
    }

    public override void OnPush()
    {
        _args.LimbsToHook.ForEach(Unhook);
        _args.LimbsToHook.Clear();   // the pool outlives their level
        _rigidbody?.Destroy();
        (_rigidbody, Hull.Enabled) = (null, false);
        SpentProjectiles.Remove(this);
        base.OnPush();
    }

    protected override void OnCreated()
    {
        Hull.Enabled = false;
        this.Listen<OnInGameRestartEvent>(_ => Push());
    }

    protected override void OnFrame() { }

    /// <summary>It stops for a moment at each limb, or it would have to tear it along from far behind.</summary>
    protected override void OnFixedStep()
    {
        if (_hasHit)
            return;
        TryHookLimbs();
        if (_distance >= Length)
        {
            Hit();
            return;
        }
        _distance = Math.Min(_distance + _args.Speed * Clock.Step, Length);
        foreach (LimbToHook hook in _args.LimbsToHook)
            if (hook.Joint == null)
                _distance = Math.Min(_distance, GetHookDistance(hook));
        _rigidbody!.MoveTo(_args.StartPos + Direction * _distance);
    }

    /// <summary>Without a wall it flies on, and whoever hangs on it has to fear for his bones.</summary>
    protected override void Hit()
    {
        _hasHit = true;
        float speed = _args.HitGround ? WallImpactSpeed : _args.LimbsToHook.Count > 0 ? Math.Min(_args.Speed, MaxCarrySpeed) : _args.Speed;
        foreach (LimbToHook hook in _args.LimbsToHook)
        {
            SPController figure = hook.SPLimb.physicsController;
            figure.Controller.isHeld = _args.HitGround;
            figure.LimbsRbAction(limb => limb.Velocity = Direction * speed);
        }
        if (_args.HitGround)
        {
            AudioManager.Instance.PlayAt(HitGroundAudio, Object.Position);
            SpentProjectiles.Add(this);
            return;
        }
        (_rigidbody!.Kinematic, Hull.Enabled) = (false, true);
        _rigidbody.Velocity = Direction * speed;
        this.Wait(Push, MaxFlightTime);
    }

    /// <summary>The limbs that it has come through since the last step.</summary>
    void TryHookLimbs()
    {
        _args.LimbsToHook.RemoveAll(hook => hook.Joint == null && ShouldSkip(hook));
        foreach (LimbToHook hook in _args.LimbsToHook)
            if (hook.Joint == null && _distance >= GetHookDistance(hook) - HookTolerance)
                Hook(hook);
    }

    /// <summary>He has moved out of the way, or hangs on another bolt by now: two would tear him apart.</summary>
    bool ShouldSkip(LimbToHook hook) => hook.SPLimb.physicsController.Controller.isHeld || MathF.Abs(Vector2.Cross(Direction, GetOffsetFromStart(hook))) > MaxSideOffset;

    /// <summary>Until the limb is where it will stay on the shaft.</summary>
    float GetHookDistance(LimbToHook hook)
    {
        int limbsBehind = _args.LimbsToHook.Count - 1 - _args.LimbsToHook.IndexOf(hook);
        return Math.Clamp(Vector2.Dot(Direction, GetOffsetFromStart(hook)) + FirstLimbOffset + limbsBehind * LimbSpacing, 0, Length);
    }

    Vector2 GetOffsetFromStart(LimbToHook hook) => hook.SPLimb.col.Bounds.Center - _args.StartPos;

    /// <summary>The whole body flies along.</summary>
    void Hook(LimbToHook hook)
    {
        SPController figure = hook.SPLimb.physicsController;
        figure.EnableCollisonWith(Hull, false);
        figure.Controller.isHeld = true;
        figure.LimbsRbAction(limb => limb.Velocity = Direction * _args.Speed);
        hook.Joint = Object.Add(new WeldJoint { OtherBody = hook.SPLimb.rb });
        AudioManager.Instance.PlayAt(HitLimbsAudio, Object.Position);
        if (figure.Controller.IsPlayer)
            this.Wait(() => Unhook(hook), PlayerHookTime);
    }

    void Unhook(LimbToHook hook)
    {
        if (!hook.Joint.Exists())
            return;
        hook.Joint.Destroy();
        SPController figure = hook.SPLimb.physicsController;
        figure.EnableCollisonWith(Hull, true);
        figure.Controller.isHeld = false;
    }
}
