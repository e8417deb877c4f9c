using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.Roles;

/// <summary>Lets the enemy above it expect somebody else, or nobody. When somebody comes, he greets whom he expects, looks again, and only then sees the player and comes up to him.</summary>
public class Unsuspecting : Component
{
    /// <summary>In metres: so far he sees before that.</summary>
    const float UnawareViewDistance = 0.5f;

    /// <summary>In metres: so near he comes without a gun, and so far he stays away with one. A weapon that doesn't reach there doesn't frighten him.</summary>
    const float UnarmedDistance = 1.1f, MaxArmedDistance = 3.5f;

    /// <summary>In metres a second, of whoever is startled.</summary>
    const float StartleSpeed = 2;

    /// <summary>Of what he says: nobody talks over him.</summary>
    const float Priority = 10;

    /// <summary>How whoever has no gun stands before him.</summary>
    const string GreetMotion = "greet";

    /// <summary>Before his chest.</summary>
    static readonly Vector2 GiftOffset = new(0.45f, -0.15f);

    /// <summary>In game seconds: until he greets, and from there until he sees who has come.</summary>
    public float Delay = 0.35f, Doubt = 1.6f;

    /// <summary>What he says then, by its key.</summary>
    public string Greeting = "", Insight = "";
    public bool Cheers;

    /// <summary>In degrees: so far he leans forwards until he is greeted, as over a desk.</summary>
    public float Slump;

    /// <summary>What he then has in his hands all of a sudden.</summary>
    public Template? Weapon;

    /// <summary>He has a seat.</summary>
    public bool Stays;

    /// <summary>Seen until somebody comes: what he dreams, or the dark that he waits in.</summary>
    public SceneObject? Dream;

    /// <summary>What he brings whoever spares him.</summary>
    public SceneObject? Gift;

    SEnemy _enemy;
    float _attackRadius, _viewDistance;
    Routine? _reaction;

    SController Figure => _enemy.controller;
    StickEventProcessor Mind => Figure.stickStateController!.EventProcessor!;

    /// <summary>From where he stands to the player, in metres.</summary>
    float OffsetToPlayer => SPlayer.instance.controller.GetCurrentRootT().Position.X - Figure.GetCurrentRootT().Position.X;

    /// <summary>Somebody comes. He is surprised only once.</summary>
    public void Surprise() => _reaction ??= Run(React());

    protected override void OnStarted()
    {
        _enemy = GetInParents<SEnemy>()!;
        (_attackRadius, _viewDistance) = (_enemy.weapons.attackRadius, Mind.ViewDistance);
        Gift?.SetParent(Figure.physicsController.GetPhysicsLimb("spine2")!.GetGraphics().Object, keepWorldTransform: false);
        Gift?.LocalPosition = GiftOffset;
        _enemy.weapons.attackRadius = Mind.ViewDistance = UnawareViewDistance;
        Figure.life.isSafe = true;   // a blast on the next floor would spoil his surprise
        if (Slump > 0)
            Figure.physicsController.SetStabilizationLimbsJoints(Slump, spring: 1000, damper: 0.2f, maxForce: null);
    }

    IEnumerator<After> React()
    {
        Dream?.Active = false;
        Figure.life.isSafe = false;
        yield return After.Seconds(Delay);
        if (Startle(Greeting) && Cheers)
        {
            Figure.joy.Cheer();
            FX.Particle("Confetti", Figure.GetCurrentRootT().Position + Vector2.UnitY, rotation: 90);
        }
        yield return After.Seconds(Doubt);
        (_enemy.weapons.attackRadius, Mind.ViewDistance) = (_attackRadius, _viewDistance);
        if (!Startle(Insight))
            yield break;
        Figure.SetOrientation(SUtils.ToOrientation(MathF.Sign(OffsetToPlayer)));
        if (Weapon != null && !_enemy.weapons.currentWeapon.Exists())
            _enemy.weapons.EquipWeapon(Weapon);
        if (Stays)
            yield break;
        Figure.moves.Walk();
        yield return After.True(HasArrived);
        if (CanReact)
            Figure.moves.Walk(_enemy.weapons.currentWeapon.Exists() ? Moves.Standing : GreetMotion, lean: 0);
    }

    /// <summary>False if he can't be any more.</summary>
    bool Startle(string line)
    {
        if (!CanReact)
            return false;
        Figure.physicsController.AddVelocityToAllLimbs(new(0, StartleSpeed));
        if (line != "")
            Figure.stickStateController!.ShowDialogue(new(MFormat.Localize(line), null, Priority));
        return true;
    }

    bool CanReact => Figure is { condition: SCondition.alive, isStunned: false, physicsController.HasFallen: false };

    bool HasArrived()
    {
        float near = _enemy.weapons.currentWeapon.Exists() ? Math.Clamp(SPlayer.instance.weapons.Reach / 2, UnarmedDistance, MaxArmedDistance) : UnarmedDistance;
        return !CanReact || MathF.Abs(OffsetToPlayer) < near;
    }

    [Template("Prefabs/Stick/Unsuspecting")]
    static SceneObject Build() => new("Unsuspecting") { new Unsuspecting() };
}
