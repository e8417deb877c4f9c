using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.Roles;

/// <summary>Makes its parent enemy unaware of the player. On <see cref="Surprise"/>, the enemy greets an expected guest, does a double take, recognises the player and comes closer.</summary>
public class Unsuspecting : Component
{
    const float UnawareViewDistance = 0.5f;   // metres the enemy can see until the surprise is over

    const float UnarmedDistance = 1.1f,   // metres; how close an unarmed enemy gets
        MaxArmedDistance = 3.5f;   // metres; armed enemies come closer if the player's weapon has a short reach
    const float StartleSpeed = 2;   // m/s upwards

    /// <summary>The priority of the enemy's lines. High enough that no other lines interrupt them.</summary>
    const float Priority = 10;

    /// <summary>The pose of an unarmed enemy that has reached the player.</summary>
    const string GreetMotion = "greet";

    static readonly Vector2 GiftOffset = new(0.45f, -0.15f);   // in front of the chest

    public float Delay = 0.35f,   // seconds until the greeting
        Doubt = 1.6f;   // seconds from the greeting until the enemy recognises the player

    /// <summary>The text keys of the greeting, and of what the enemy says on recognising the player.</summary>
    public string Greeting = "", Insight = "";
    public bool Cheers;

    /// <summary>How far the enemy slumps forward until it walks towards the player, in degrees, e.g. to look asleep at a desk.</summary>
    public float Slump;

    /// <summary>A weapon to draw when the enemy recognises the player.</summary>
    public Template? Weapon;

    /// <summary>Whether the enemy stays put, e.g. in a chair.</summary>
    public bool Stays;

    /// <summary>An object that disappears when someone comes, e.g. a dream bubble or the darkness in the room.</summary>
    public SceneObject? Dream;

    /// <summary>An object the enemy is holding.</summary>
    public SceneObject? Gift;

    SEnemy _enemy;
    float _attackRadius, _viewDistance;
    Routine? _reaction;

    SController Figure => _enemy.controller;
    StickEventProcessor EventProcessor => Figure.stickStateController!.EventProcessor!;

    /// <summary>The horizontal distance to the player in metres. Negative if the player is to the left.</summary>
    float OffsetToPlayer => SPlayer.instance.controller.GetCurrentRootT().Position.X - Figure.GetCurrentRootT().Position.X;

    /// <summary>Starts the surprise. Later calls do nothing.</summary>
    public void Surprise() => _reaction ??= Run(React());

    protected override void OnStarted()
    {
        _enemy = GetInParents<SEnemy>()!;
        (_attackRadius, _viewDistance) = (_enemy.weapons.attackRadius, EventProcessor.ViewDistance);
        Gift?.SetParent(Figure.physicsController.GetPhysicsLimb("spine2")!.GetGraphics().Object, keepWorldTransform: false);
        Gift?.LocalPosition = GiftOffset;
        _enemy.weapons.attackRadius = EventProcessor.ViewDistance = UnawareViewDistance;
        Figure.life.isInvulnerable = true;   // otherwise, an explosion on the next floor could spoil the surprise
        if (Slump > 0)
            Figure.physicsController.SetStabilizationLimbsJoints(Slump, spring: 1000, damper: 0.2f, maxForce: null);
    }

    IEnumerator<After> React()
    {
        Dream?.Active = false;
        Figure.life.isInvulnerable = false;
        yield return After.Seconds(Delay);
        if (Startle(Greeting) && Cheers)
        {
            Figure.cheerController.Cheer();
            FX.Particle("Confetti", Figure.GetCurrentRootT().Position + Vector2.UnitY, rotation: 90);
        }
        yield return After.Seconds(Doubt);
        (_enemy.weapons.attackRadius, EventProcessor.ViewDistance) = (_attackRadius, _viewDistance);
        if (!Startle(Insight))
            yield break;
        Figure.SetOrientation(SUtils.ToOrientation(MathF.Sign(OffsetToPlayer)));
        if (Weapon != null && !_enemy.weapons.currentWeapon.Exists())
            _enemy.weapons.EquipWeapon(Weapon);
        if (Stays)
            yield break;
        Figure.movement.Walk();
        yield return After.True(HasArrived);
        if (CanReact)
            Figure.movement.Walk(_enemy.weapons.currentWeapon.Exists() ? FigureMovement.StandClip : GreetMotion, lean: 0);
    }

    /// <summary>Makes the enemy jump and say a line. Returns false if it can't, because it's dead, stunned or has fallen over.</summary>
    bool Startle(string dialogueKey)
    {
        if (!CanReact)
            return false;
        Figure.physicsController.AddVelocityToAllLimbs(new(0, StartleSpeed));
        if (dialogueKey != "")
            Figure.stickStateController!.ShowDialogue(new(MFormat.Localize(dialogueKey), null, Priority));
        return true;
    }

    bool CanReact => Figure is { condition: SCondition.alive, isStunned: false, physicsController.HasFallen: false };

    bool HasArrived()
    {
        float targetDistance = _enemy.weapons.currentWeapon.Exists() ? Math.Clamp(SPlayer.instance.weapons.WeaponRange / 2, UnarmedDistance, MaxArmedDistance) : UnarmedDistance;
        return !CanReact || MathF.Abs(OffsetToPlayer) < targetDistance;
    }

    [Template("Prefabs/Stick/Unsuspecting")]
    static SceneObject Build() => new("Unsuspecting") { new Unsuspecting() };
}
