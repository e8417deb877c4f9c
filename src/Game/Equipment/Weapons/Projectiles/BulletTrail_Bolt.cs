using Korvo.Audio;
using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A bolt that impales the figures in its path and drags them along. Moves in physics steps, like the bodies it carries.</summary>
public class BulletTrail_Bolt : BulletTrail
{
    const float FirstLimbOffset = 0.35f,   // metres between the tip and the limb closest to it
        LimbSpacing = 0.45f;   // metres between limbs on the shaft
    const float HookTolerance = 0.2f,   // metres; the bolt hooks limbs that are still this far ahead, because they may be moving
        MaxSideOffset = 0.35f;   // metres; the bolt misses limbs further from its path
    const float WallImpactSpeed = 4,   // m/s at which figures hit the wall
        MaxCarrySpeed = 20;   // m/s at which figures fly on if there is no wall
    const float PlayerHookTime = 3,   // seconds the player hangs from the bolt
        MaxFlightTime = 10;   // seconds the bolt flies on if there is no wall

    readonly EngineLogger _log = new("BulletTrail_Bolt");

    public float Mass;   // kg
    public Collider Collider;   // only enabled once the bolt flies on beyond its path
    public AudioInfoSO? HitGroundAudio, HitLimbsAudio;

    float _distance;   // metres from the start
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
        _args.LimbsToHook.Clear();   // pooled objects outlive the level
        _rigidbody?.Destroy();
        (_rigidbody, Collider.Enabled) = (null, false);
        SpentProjectiles.Remove(this);
        base.OnPush();
    }

    protected override void OnCreated()
    {
        Collider.Enabled = false;
        this.Listen<OnInGameRestartEvent>(_ => Push());
    }

    protected override void OnFrame() { }

    /// <summary>Moves the bolt, but never past a limb it hasn't hooked yet. Otherwise, the bolt would yank the limb along from behind.</summary>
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

    /// <summary>Sticks the bolt into the wall. If there is none, the bolt flies on, and figures on it can be injured by whatever they hit.</summary>
    protected override void Hit()
    {
        _hasHit = true;
        float speed = _args.HitGround ? WallImpactSpeed : _args.LimbsToHook.Count > 0 ? Math.Min(_args.Speed, MaxCarrySpeed) : _args.Speed;
        foreach (LimbToHook hook in _args.LimbsToHook)
        {
            SPController figure = hook.SPLimb.physicsController;
            figure.Controller.isImmobilized = _args.HitGround;
            figure.LimbsRbAction(limb => limb.Velocity = Direction * speed);
        }
        if (_args.HitGround)
        {
            AudioManager.Instance.PlayAt(HitGroundAudio, Object.Position);
            SpentProjectiles.Add(this);
            return;
        }
        (_rigidbody!.Kinematic, Collider.Enabled) = (false, true);
        _rigidbody.Velocity = Direction * speed;
        this.Wait(Push, MaxFlightTime);
    }

    /// <summary>Attaches the limbs the bolt has reached since the previous step.</summary>
    void TryHookLimbs()
    {
        _args.LimbsToHook.RemoveAll(hook => hook.Joint == null && ShouldSkip(hook));
        foreach (LimbToHook hook in _args.LimbsToHook)
            if (hook.Joint == null && _distance >= GetHookDistance(hook) - HookTolerance)
                Hook(hook);
    }

    /// <summary>Returns whether the figure has moved out of the way or is already hanging from another bolt. Two bolts would tear the figure apart.</summary>
    bool ShouldSkip(LimbToHook hook) => hook.SPLimb.physicsController.Controller.isImmobilized || MathF.Abs(Vector2.Cross(Direction, GetOffsetFromStart(hook))) > MaxSideOffset;

    /// <summary>Returns how far the bolt must fly for the limb to be in its final place on the shaft.</summary>
    float GetHookDistance(LimbToHook hook)
    {
        int limbsBehind = _args.LimbsToHook.Count - 1 - _args.LimbsToHook.IndexOf(hook);
        return Math.Clamp(Vector2.Dot(Direction, GetOffsetFromStart(hook)) + FirstLimbOffset + limbsBehind * LimbSpacing, 0, Length);
    }

    Vector2 GetOffsetFromStart(LimbToHook hook) => hook.SPLimb.col.Bounds.Center - _args.StartPos;

    /// <summary>Attaches the limb to the bolt, and makes the whole figure fly along.</summary>
    void Hook(LimbToHook hook)
    {
        SPController figure = hook.SPLimb.physicsController;
        figure.EnableCollisonWith(Collider, false);
        figure.Controller.isImmobilized = true;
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
        figure.EnableCollisonWith(Collider, true);
        figure.Controller.isImmobilized = false;
    }
}
