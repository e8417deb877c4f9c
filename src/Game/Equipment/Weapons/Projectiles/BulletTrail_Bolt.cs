using Korvo.Audio;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A bolt that goes through whoever is in its way and takes him along. It moves in steps, as bodies do.</summary>
public class BulletTrail_Bolt : BulletTrail
{
    /// <summary>In metres from the tip to whom it went through last, and from each to the one before.</summary>
    const float FirstPlace = 0.35f, NextPlace = 0.45f;

    /// <summary>In metres: limbs move. So far one may still be ahead, and so far beside the way, further out the bolt misses it.</summary>
    const float Ahead = 0.2f, Beside = 0.35f;

    /// <summary>In metres a second: with so much of his speed a body reaches the wall, and so fast at most it is carried on where there is none.</summary>
    const float SpeedAtWall = 4, CarryingSpeed = 20;

    /// <summary>In game seconds: so long the player hangs on it, and so long it flies on if there is no wall.</summary>
    const float PlayersTime = 3, LongestFlight = 10;

    readonly EngineLogger _log = new("BulletTrail_Bolt");

    public float Mass;

    /// <summary>Only a bolt that flies on touches things.</summary>
    public Collider Hull;
    public AudioInfoSO? HitGroundAudio, HitLimbsAudio;

    /// <summary>In metres, from the start.</summary>
    float _way;
    bool _hasHit;
    BoltLaunchArgs _args = new();
    Body? _rigidbody;

    public bool IsFlying => Object.Active && !_hasHit;

    float Length => Vector2.Distance(_args.StartPos, _args.EndPos);

    public void Launch(BoltLaunchArgs args)
    {
        Init(args.StartPos, args.EndPos, args.Speed);
        _log.Info($"Launch: {args.StartPos} -> {args.EndPos} | Speed: {args.Speed}");
        (_args, _way, _hasHit) = (args, 0, false);
        Object.Add(_rigidbody = new Body { Mass = Mass, Kinematic = true });
    }

    public override void OnPush()
    {
        _args.LimbsToHook.ForEach(Free);
        _args.LimbsToHook.Clear();   // the pool outlives their level
        _rigidbody?.Destroy();
        (_rigidbody, Hull.Enabled) = (null, false);
        Leftovers.Remove(this);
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
        if (_way >= Length)
        {
            Hit();
            return;
        }
        _way = Math.Min(_way + _args.Speed * Clock.Step, Length);
        foreach (LimbToHook hook in _args.LimbsToHook)
            if (hook.Joint == null)
                _way = Math.Min(_way, WayTo(hook));
        _rigidbody!.MoveTo(_args.StartPos + Direction * _way);
    }

    /// <summary>Without a wall it flies on, and whoever hangs on it has to fear for his bones.</summary>
    protected override void Hit()
    {
        _hasHit = true;
        float speed = _args.HitGround ? SpeedAtWall : _args.LimbsToHook.Count > 0 ? Math.Min(_args.Speed, CarryingSpeed) : _args.Speed;
        foreach (LimbToHook hook in _args.LimbsToHook)
        {
            SPController figure = hook.SPLimb.physicsController;
            figure.Controller.isHeld = _args.HitGround;
            figure.LimbsRbAction(limb => limb.Velocity = Direction * speed);
        }
        if (_args.HitGround)
        {
            AudioManager.Instance.PlayAt(HitGroundAudio, Object.Position);
            Leftovers.Add(this);
            return;
        }
        (_rigidbody!.Kinematic, Hull.Enabled) = (false, true);
        _rigidbody.Velocity = Direction * speed;
        this.Wait(Push, LongestFlight);
    }

    /// <summary>The limbs that it has come through since the last step.</summary>
    void TryHookLimbs()
    {
        _args.LimbsToHook.RemoveAll(hook => hook.Joint == null && IsSpared(hook));
        foreach (LimbToHook hook in _args.LimbsToHook)
            if (hook.Joint == null && _way >= WayTo(hook) - Ahead)
                Hook(hook);
    }

    /// <summary>He has moved out of the way, or hangs on another bolt by now: two would tear him apart.</summary>
    bool IsSpared(LimbToHook hook) => hook.SPLimb.physicsController.Controller.isHeld || MathF.Abs(Vector2.Cross(Direction, FromStart(hook))) > Beside;

    /// <summary>Until the limb is where it will stay on the shaft.</summary>
    float WayTo(LimbToHook hook)
    {
        int behind = _args.LimbsToHook.Count - 1 - _args.LimbsToHook.IndexOf(hook);
        return Math.Clamp(Vector2.Dot(Direction, FromStart(hook)) + FirstPlace + behind * NextPlace, 0, Length);
    }

    Vector2 FromStart(LimbToHook hook) => hook.SPLimb.col.Bounds.Center - _args.StartPos;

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
            this.Wait(() => Free(hook), PlayersTime);
    }

    void Free(LimbToHook hook)
    {
        if (!hook.Joint.Exists())
            return;
        hook.Joint.Destroy();
        SPController figure = hook.SPLimb.physicsController;
        figure.EnableCollisonWith(Hull, true);
        figure.Controller.isHeld = false;
    }
}
