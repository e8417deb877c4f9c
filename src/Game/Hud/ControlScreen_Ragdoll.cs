using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud.Widgets;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Hud;

/// <summary>The controls of the free figure: turning it in flight, stunts, and what its hands do. They lie below all others for the whole level.</summary>
public partial class ControlScreen_Ragdoll : ControlScreen
{
    /// <summary>In game seconds: for so long a wish stands.</summary>
    const double QueuedActionTimeout = 0.6;

    /// <summary>In metres: whoever has come down so far since he got up may have passed what he went for.</summary>
    const float MinDescent = 1.5f;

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
    public MButton LoosenButton, StiffenButton;

    /// <summary>All three.</summary>
    public SceneObject StiffnessControls;

    /// <summary>They get him up and on a mount, too, and draw his weapon, while nothing else leads on.</summary>
    readonly List<ButtonKey> _standupKeys = [], _ridingKeys = [], _weaponKeys = [];
    SceneObject[] _hints = [];
    SController _stick;
    Action? _queuedAction;
    double _queuedActionExpiry;
    float _getUpHeight;

    protected override bool CanSteerWithLetterKeys => !StiffnessControls.Active;

    internal bool CanMountVehicle => NearestInteractable is Vehicle;

    bool IsTakingOff => _stick.State.Value is SCState.animation or SCState.a_to_p;

    IInteractable? NearestInteractable => _stick.physicsController.InteractablesNearby.List
        .Where(static interactable => interactable.InteractableObject.Exists())
        .MinBy(_stick.physicsController.DistanceToInteractable);

    public void Setup(SController stick)
    {
        _stick = stick;
        this.Observe(stick.State, OnStateChanged);
        this.Observe(stick.physicsController.IsGrabbed, OnGrabChanged);
        this.Observe(stick.physicsController.OnInteractablesUpdatedEvent, DrawInteract);
        DrawInteract();
        this.Observe(Game.DataController.OnCheatsChanged, DrawControls);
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
        this.Listen<EnemyDeathEvent>(_ => TurnToNextObjective());
        GameSystem.inst.OnFlagCollected += _ => TurnToNextObjective();
        InteractButton.Object.GetAll(_ridingKeys);
        _ridingKeys.RemoveAll(static key => key.Action == InputAction.Use);
        WeaponButton.Button.Object.GetAll(_weaponKeys);
        _weaponKeys.RemoveAll(static key => key.Action == InputAction.Aim);
        InteractButton.OnClickEvent += () => NearestInteractable?.TryInteract(new() { Actor = _stick });
        StiffnessControls.Active = Game.Data.Settings.EnableStiffnessController || GameSystem.inst.CurrentLevelInfo.modificators.NeedsStiffnessController;
        JointParamsStateSlider.Changed = SetStiffness;
        LoosenButton.OnClickEvent += () => JointParamsStateSlider.Value = JointParamsStateSlider.Low;
        StiffenButton.OnClickEvent += () => JointParamsStateSlider.Value = JointParamsStateSlider.High;
    }

    public override void Tick()
    {
        if (InputSystem.GetKeyDown(InputAction.Stunt) && _stunts.Count > 0 && UISimulatedInput.Allows(_stuntsButtons[NextStuntIndex].Button))
            PlayNextStunt();
        if (!IsTakingOff && _queuedAction is { } action)
        {
            _queuedAction = null;
            if (Clock.Now < _queuedActionExpiry)
                action();
        }
        SteerFlight();
        _stick.SetTorqueInput(CheatsController.Current.Fly ? 0 : GetDirection(RotateLeftButton, RotateRightButton));
        if (_stick.RagdollState.Value == StickRagdollState.Walk)
        {
            if (HasPassedGoal(_stick.GetCurrentRootT().Position))
                EnableStandingMode(true);
            CameraFollow.inst!.AimDirection = new(SUtils.ToInt(_stick.Orientation), 0);
        }
        Advice advice = GameplayUI.inst.StuckAdvisor.Advice;
        ShowOnly(GetHint(advice));
        AssignMainKeys(advice);
    }

    protected override void OnShow()
    {
        ShowOnly(null);   // until one is needed, or it would flash at every take-off
        AssignMainKeys(Advice.None);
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

    SceneObject? GetHint(Advice advice) => ShouldShowJetpackHint ? JetpackHint : _gadgets.HoldsUsedUpGadget ? UngrabHint : Clock.RealNow < _hookMissTime + HookHintDuration ? HookHint : advice switch
    {
        Advice.GetUp => StandupHint,
        Advice.RollOn => RollHint,
        Advice.Shoot => WeaponHint,
        Advice.None when ShouldPractiseShooting => WeaponHint,
        _ => null,
    };

    void ShowOnly(SceneObject? hint)
    {
        foreach (SceneObject each in _hints)
            each.Active = each == hint;
    }

    void AssignMainKeys(Advice advice)
    {
        _standupKeys.ForEach(key => key.Enabled = advice is Advice.GetUp or Advice.RollOn);
        _ridingKeys.ForEach(key => key.Enabled = advice == Advice.Ride);
        _weaponKeys.ForEach(key => key.Enabled = advice == Advice.Shoot);
    }

    /// <summary>He has come down to what he went for, but beyond it. Down a shaft he goes on as he came.</summary>
    bool HasPassedGoal(Vector2 position) =>
        _stick.physicsController.isGrounded && position.Y < _getUpHeight - MinDescent && IsFacingAwayFromGoal;

    /// <summary>On something that he can reach on his legs.</summary>
    bool IsFacingAwayFromGoal => GameSystem.inst.Reachability.WalkDirection is not SOrientation.none and var direction && direction != _stick.Orientation;

    /// <summary>What the player asks for a moment too early, while the figure takes off, is not lost.</summary>
    void RunAfterTakeOff(Action action)
    {
        if (IsTakingOff)
            (_queuedAction, _queuedActionExpiry) = (action, Clock.Now + QueuedActionTimeout);
        else
            action();
    }

    /// <summary>Upright and on its legs, until the next stunt. Not during a take-off or a climb: their clips must come to their end.</summary>
    void EnableStandingMode(bool enable)
    {
        if (_stick.State.Value != SCState.physics)
            return;
        _stick.ikController.ActivateIK(false, SOrientation.none);
        if (!enable)
        {
            _stick.movement.GoLimp();
            return;
        }
        Vector2 position = _stick.GetCurrentRootT().Position;
        _getUpHeight = position.Y;
        SOrientation direction = GameSystem.inst.Reachability.WalkDirection;
        _stick.SetOrientation(direction == SOrientation.none ? GameSystem.inst.GetWalkDirection(position.X) : direction);
        _stick.movement.Walk();
    }

    /// <summary>Whoever walked into a stage, or went back to one, flies from it as freely as ever.</summary>
    void OnStateChanged(SCState previous, SCState state)
    {
        if (state is SCState.physics or SCState.shoot_mode)
            TurnToNextObjective();
        else if (_stick.RagdollState.Value == StickRagdollState.Walk)
            _stick.movement.GoLimp();
    }

    /// <summary>Of what has to be done, if he walks and doesn't aim. Whoever has done all looks on.</summary>
    void TurnToNextObjective()
    {
        if (_stick.RagdollState.Value == StickRagdollState.Walk && !GameSystem.inst.HasCompletedObjectives)
            EnableStandingMode(true);
    }

    /// <summary>Whoever hangs has to let go before he can stand, or draw his weapon.</summary>
    void OnGrabChanged(bool previous, bool isGrabbing)
    {
        WeaponButton.Button.ShowAsInteractable(!isGrabbing);
        UngrabButton.EnableRootGO(isGrabbing);
        StandupButton.EnableRootGO(!isGrabbing);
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
