using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Hud.Widgets;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Hud;

/// <summary>The controls of the free figure: turning it in flight, stunts, and what its hands do. They lie below all others for the whole level.</summary>
public partial class ControlScreen_Ragdoll : ControlScreen
{
    /// <summary>In game seconds: for so long a wish stands.</summary>
    const double TakeOffTime = 0.6;

    /// <summary>In metres: whoever has come down so far since he got up may have passed what he went for.</summary>
    const float Descent = 1.5f;

    public MButton RotateLeftButton;
    public MButton RotateRightButton;
    public MButton StandupButton;

    /// <summary>Seen by whoever lies and gets no further: often the way goes on a few steps from him.</summary>
    public SceneObject StandupHint;
    public SceneObject RollHint;

    /// <summary>Uses the nearest thing that can be used.</summary>
    public MButton InteractButton;
    public MButton UngrabButton;

    /// <summary>How stiff the joints are, for whoever wants to try, and where the way depends on it.</summary>
    public Slider JointParamsStateSlider;
    public MButton LimperButton, StifferButton;

    /// <summary>All three.</summary>
    public SceneObject Stiffness;

    /// <summary>They get him up and on a mount, too, and draw his weapon, while nothing else leads on.</summary>
    readonly List<ButtonKey> _standupKeys = [], _ridingKeys = [], _weaponKeys = [];
    SceneObject[] _hints = [];
    SController _stick;
    Action? _wish;
    double _wishEnds;
    float _gotUpAt;

    protected override bool SteersByLetters => !Stiffness.Active;

    internal bool OffersRide => NearestInteractable is Vehicle;

    bool IsTakingOff => _stick.State.Value is SCState.animation or SCState.a_to_p;

    IInteractable? NearestInteractable => _stick.physicsController.InteractablesNearby.List
        .Where(static near => near.InteractableObject.Exists())
        .MinBy(_stick.physicsController.DistanceToInteractable);

    public void Setup(SController stick)
    {
        _stick = stick;
        this.Follow(stick.State, OnStateChanged);
        this.Follow(stick.physicsController.IsGrabbed, DrawHold);
        this.Follow(stick.physicsController.OnInteractablesUpdatedEvent, DrawInteract);
        DrawInteract();
        this.Follow(Game.DataController.OnCheatsChanged, DrawControls);
        DrawControls();
        SetupWeapon();
        SetupGadget();
    }

    public override void Init()
    {
        base.Init();
        _hints = [StandupHint, RollHint, WeaponHint, JetpackHint, UngrabHint, HookHint];
        SetStunts(GameSystem.inst.GetEquipedStunts());
        UngrabButton.OnClickEvent += _stick.Ungrab;
        StandupButton.Object.GetAll(_standupKeys);
        _standupKeys.Remove(StandupKey);
        StandupButton.OnClickEvent += () => EnableStandingMode(true);
        this.Listen<EnemyDeathEvent>(_ => TurnToWhatIsLeft());
        GameSystem.inst.OnFlagCollected += _ => TurnToWhatIsLeft();
        InteractButton.Object.GetAll(_ridingKeys);
        _ridingKeys.RemoveAll(static key => key.Action == InputAction.Use);
        WeaponButton.Button.Object.GetAll(_weaponKeys);
        _weaponKeys.RemoveAll(static key => key.Action == InputAction.Aim);
        InteractButton.OnClickEvent += () => NearestInteractable?.TryInteract(new() { Actor = _stick });
        Stiffness.Active = Game.Data.Settings.EnableStiffnessController || GameSystem.inst.CurrentLevelInfo.modificators.NeedsStiffnessController;
        JointParamsStateSlider.Changed = SetStiffness;
        LimperButton.OnClickEvent += () => JointParamsStateSlider.Value = JointParamsStateSlider.Low;
        StifferButton.OnClickEvent += () => JointParamsStateSlider.Value = JointParamsStateSlider.High;
    }

    public override void Tick()
    {
        if (InputSystem.GetKeyDown(InputAction.Stunt) && _stunts.Count > 0 && UISimulatedInput.Allows(_stuntsButtons[NextStuntIndex].Button))
            PlayNextStunt();
        if (!IsTakingOff && _wish is { } deed)
        {
            _wish = null;
            if (Clock.Now < _wishEnds)
                deed();
        }
        SteerFlight();
        _stick.SetTorqueInput(CheatsController.Current.Fly ? 0 : GetDirection(RotateLeftButton, RotateRightButton));
        if (_stick.RagdollState.Value == StickRagdollState.Walk)
        {
            if (HasPassed(_stick.GetCurrentRootT().Position))
                EnableStandingMode(true);
            CameraFollow.inst!.AimDirection = new(SUtils.ToInt(_stick.Orientation), 0);
        }
        Advice advice = GameplayUI.inst.Nudge.Advice;
        ShowOnly(HintFor(advice));
        LendMainKeys(advice);
    }

    protected override void OnShow()
    {
        ShowOnly(null);   // until one is needed, or it would flash at every take-off
        LendMainKeys(Advice.None);
        JointParamsStateSlider.SetQuietly((int)_stick.physicsController.jointParamsState);   // whoever was revived is as stiff as ever
        DrawWeapon();
        DrawGadget();
    }

    protected override void OnHide()
    {
        _stick.SetTorqueInput(0);
        if (IsFlying)
            EnableFlight(false);
    }

    SceneObject? HintFor(Advice advice) => IsToSteer ? JetpackHint : _gadgets.HoldsSpent ? UngrabHint : Clock.RealNow < _missed + TimeToRead ? HookHint : advice switch
    {
        Advice.GetUp => StandupHint,
        Advice.RollOn => RollHint,
        Advice.Shoot => WeaponHint,
        Advice.None when IsToPractiseShooting => WeaponHint,
        _ => null,
    };

    void ShowOnly(SceneObject? hint)
    {
        foreach (SceneObject each in _hints)
            each.Active = each == hint;
    }

    void LendMainKeys(Advice advice)
    {
        _standupKeys.ForEach(key => key.Enabled = advice is Advice.GetUp or Advice.RollOn);
        _ridingKeys.ForEach(key => key.Enabled = advice == Advice.Ride);
        _weaponKeys.ForEach(key => key.Enabled = advice == Advice.Shoot);
    }

    /// <summary>He has come down to what he went for, but beyond it. Down a shaft he goes on as he came.</summary>
    bool HasPassed(Vector2 place) =>
        _stick.physicsController.isGrounded && place.Y < _gotUpAt - Descent && TurnsHisBack;

    /// <summary>On something that he can reach on his legs.</summary>
    bool TurnsHisBack => GameSystem.inst.Reachability.WalkDirection is not SOrientation.none and var side && side != _stick.Orientation;

    /// <summary>What the player asks for a moment too early, while the figure takes off, is not lost.</summary>
    void OnceHeFlies(Action deed)
    {
        if (IsTakingOff)
            (_wish, _wishEnds) = (deed, Clock.Now + TakeOffTime);
        else
            deed();
    }

    /// <summary>Upright and on its legs, until the next stunt. Not during a take-off or a climb: their clips must come to their end.</summary>
    void EnableStandingMode(bool enable)
    {
        if (_stick.State.Value != SCState.physics)
            return;
        _stick.ikController.ActivateIK(false, SOrientation.none);
        if (!enable)
        {
            _stick.moves.Slacken();
            return;
        }
        Vector2 place = _stick.GetCurrentRootT().Position;
        _gotUpAt = place.Y;
        SOrientation side = GameSystem.inst.Reachability.WalkDirection;
        _stick.SetOrientation(side == SOrientation.none ? GameSystem.inst.GetWalkDirection(place.X) : side);
        _stick.moves.Walk();
    }

    /// <summary>Whoever walked into a stage, or went back to one, flies from it as freely as ever.</summary>
    void OnStateChanged(SCState previous, SCState state)
    {
        if (state is SCState.physics or SCState.shoot_mode)
            TurnToWhatIsLeft();
        else if (_stick.RagdollState.Value == StickRagdollState.Walk)
            _stick.moves.Slacken();
    }

    /// <summary>Of what has to be done, if he walks and doesn't aim. Whoever has done all looks on.</summary>
    void TurnToWhatIsLeft()
    {
        if (_stick.RagdollState.Value == StickRagdollState.Walk && !GameSystem.inst.HasCompletedObjectives)
            EnableStandingMode(true);
    }

    /// <summary>Whoever hangs has to let go before he can stand, or draw his weapon.</summary>
    void DrawHold(bool previous, bool isHolding)
    {
        WeaponButton.Button.LookReady(!isHolding);
        UngrabButton.EnableRootGO(isHolding);
        StandupButton.EnableRootGO(!isHolding);
    }

    void DrawInteract()
    {
        InteractableInfo? info = NearestInteractable?.GetInfo();
        InteractButton.EnableRootGO(info != null);
        if (info == null)
            return;
        InteractButton.SetIcon(info.InteractIcon);
        InteractButton.Text!.Text = info.InteractText;
    }

    void SetStiffness(float value)
    {
        _stick.physicsController.SetJointParams((JointsParamsState)value);
        if (!Game.Data.Settings.EnableStiffnessController)
            return;   // other levels wouldn't show him how to undo it
        Prefs.Set("jointParamsValue", (int)value);
        Prefs.Save();
    }
}
