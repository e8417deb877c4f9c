using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cheats;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Widgets;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Hud;

/// <summary>The controls for the player's ragdoll, e.g. for turning in mid-air, stunts, weapons and gadgets. Stays at the bottom of the stack of control screens for the whole level.</summary>
public partial class ControlScreen_Ragdoll : ControlScreen
{
    const double QueuedActionTimeout = 0.6;   // seconds, game time
    const float MinDescent = 1.5f;   // metres a figure has to walk downhill before it may turn back to a goal it has passed

    public MButton RotateLeftButton;
    public MButton RotateRightButton;
    public MButton StandupButton;

    /// <summary>Tells stuck players to get up, because they can often walk to a goal.</summary>
    public SceneObject StandupHint;
    public SceneObject RollHint;

    /// <summary>Uses the nearest object, e.g. mounts a vehicle.</summary>
    public MButton InteractButton;
    public MButton UngrabButton;

    /// <summary>Sets how stiff the figure's joints are. Only shown if the player has enabled it in the settings, or if the level needs it.</summary>
    public Slider JointParamsStateSlider;
    public MButton LoosenButton, StiffenButton;

    /// <summary>The stiffness slider and the buttons next to it.</summary>
    public SceneObject StiffnessControls;

    /// <summary>The main keys (Space and Enter) for getting up, getting on a vehicle and drawing the weapon. Only enabled while <see cref="StuckAdvisor"/> suggests doing so.</summary>
    readonly List<ButtonKey> _standupMainKeys = [], _interactMainKeys = [], _weaponMainKeys = [];
    SceneObject[] _hints = [];
    SController _stick;
    Action? _queuedAction;
    double _queuedActionExpiry;
    float _walkStartHeight;
    bool _mustTurnToGoal;   // as soon as the player lets go of the arrow keys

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
        this.Observe(stick.physicsController.OnInteractablesUpdatedEvent, DrawInteractButton);
        DrawInteractButton();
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
        StandupButton.Object.GetAll(_standupMainKeys);
        _standupMainKeys.Remove(StandupKey);
        StandupButton.OnClickEvent += () => EnableStandingMode(true);
        this.Listen<EnemyDeathEvent>(_ => TurnToNextObjective());
        GameSystem.inst.OnFlagCollected += _ => TurnToNextObjective();
        InteractButton.Object.GetAll(_interactMainKeys);
        _interactMainKeys.RemoveAll(static key => key.Action == InputAction.Use);
        WeaponButton.Button.Object.GetAll(_weaponMainKeys);
        _weaponMainKeys.RemoveAll(static key => key.Action == InputAction.Aim);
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
        int direction = CheatsController.Current.Fly ? 0 : GetDirection(RotateLeftButton, RotateRightButton);
        _stick.SetTorqueInput(direction);
        if (_stick.RagdollState.Value == StickRagdollState.Walk)
        {
            SteerWalk(direction);
            CameraFollow.inst!.AimDirection = new(SUtils.ToInt(_stick.Orientation), 0);
        }
        Advice advice = GameplayUI.inst.StuckAdvisor.Advice;
        ShowOnly(GetHint(advice));
        AssignMainKeys(advice);
    }

    protected override void OnShow()
    {
        ShowOnly(null);   // start without hints; otherwise, the previous hint would flash up after every take-off
        AssignMainKeys(Advice.None);
        JointParamsStateSlider.SetWithoutNotify((int)_stick.physicsController.jointParamsState);   // a respawn may have reset the stiffness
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
        Advice.None when ShouldTeachShooting => WeaponHint,
        _ => null,
    };

    void ShowOnly(SceneObject? hint)
    {
        foreach (SceneObject candidate in _hints)
            candidate.Active = candidate == hint;
    }

    void AssignMainKeys(Advice advice)
    {
        _standupMainKeys.ForEach(key => key.Enabled = advice is Advice.GetUp or Advice.RollOn);
        _interactMainKeys.ForEach(key => key.Enabled = advice == Advice.Ride);
        _weaponMainKeys.ForEach(key => key.Enabled = advice == Advice.Shoot);
    }

    /// <summary>Makes a walking figure go in the player's direction for as long as they hold an arrow key, and then towards its goal.</summary>
    void SteerWalk(int direction)
    {
        bool canTurn = _stick.physicsController.IsWalking && !GameSystem.inst.HasEnded;   // winners keep cheering
        if (direction == 0)
        {
            if (canTurn && _mustTurnToGoal || HasPassedGoal(_stick.GetCurrentRootT().Position))
                EnableStandingMode(true);
        }
        else if (canTurn && direction != SUtils.ToInt(_stick.Orientation))
        {
            _mustTurnToGoal = true;
            _stick.SetOrientation(SUtils.ToOrientation(direction));
            _stick.movement.Walk();
        }
    }

    /// <summary>Returns whether the figure has walked downhill past its goal.</summary>
    bool HasPassedGoal(Vector2 position) =>
        _stick.physicsController.isGrounded && position.Y < _walkStartHeight - MinDescent && IsFacingAwayFromGoal;

    /// <summary>Whether the goals within walking distance are behind the figure.</summary>
    bool IsFacingAwayFromGoal => GameSystem.inst.Reachability.WalkDirection is not SOrientation.none and var direction && direction != _stick.Orientation;

    /// <summary>Runs an action, or queues it if the figure is still taking off. This way, input that comes slightly too early isn't lost.</summary>
    void RunAfterTakeOff(Action action)
    {
        if (IsTakingOff)
            (_queuedAction, _queuedActionExpiry) = (action, Clock.Now + QueuedActionTimeout);
        else
            action();
    }

    /// <summary>Makes the figure get up and walk, or go limp. Does nothing while the figure is aiming, or during take-offs and climbs, whose animations have to finish.</summary>
    void EnableStandingMode(bool enable)
    {
        if (_stick.State.Value != SCState.physics)
            return;
        _mustTurnToGoal = false;
        _stick.ikController.ActivateIK(false, SOrientation.none);
        if (!enable)
        {
            _stick.movement.GoLimp();
            return;
        }
        Vector2 position = _stick.GetCurrentRootT().Position;
        _walkStartHeight = position.Y;
        SOrientation direction = GameSystem.inst.Reachability.WalkDirection;
        _stick.SetOrientation(direction == SOrientation.none ? GameSystem.inst.GetWalkDirection(position.X) : direction);
        _stick.movement.Walk();
    }

    /// <summary>Turns a walking figure towards its next objective. If a stage takes over, makes the figure go limp instead, so it leaves the stage as a ragdoll.</summary>
    void OnStateChanged(SCState previous, SCState state)
    {
        if (state is SCState.physics or SCState.shoot_mode)
            TurnToNextObjective();
        else if (_stick.RagdollState.Value == StickRagdollState.Walk)
            _stick.movement.GoLimp();
    }

    /// <summary>Makes a walking figure turn towards its next objective unless the player is steering it. Once all objectives are complete, the figure keeps walking in the same direction.</summary>
    void TurnToNextObjective() => _mustTurnToGoal |= _stick.RagdollState.Value == StickRagdollState.Walk && !GameSystem.inst.HasCompletedObjectives;

    /// <summary>Replaces the button for getting up with the one for letting go while the figure is hanging, and greys out the weapon button.</summary>
    void OnGrabChanged(bool previous, bool isGrabbing)
    {
        WeaponButton.Button.ShowAsInteractable(!isGrabbing);
        UngrabButton.EnableRootGO(isGrabbing);
        StandupButton.EnableRootGO(!isGrabbing);
    }

    void DrawInteractButton()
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
            return;   // don't save the stiffness: other levels have no slider to change it back
        Prefs.Set("jointParamsValue", (int)value);
        Prefs.Save();
    }
}
