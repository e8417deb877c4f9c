using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Gameplay.Roles;

/// <summary>Lets the enemy above it expect somebody else, or nobody. When somebody comes, he greets whom he expects, looks again, and only then sees the player and comes up to him.</summary>
public class Unsuspecting : Component
{
    /// <summary>In metres: so far he sees before that.</summary>
    const float Blind = 0.5f;

    /// <summary>In metres: so near he comes without a gun, and so far he stays away with one. A weapon that doesn't reach there doesn't frighten him.</summary>
    const float Near = 1.1f, Away = 3.5f;

    /// <summary>In metres a second, of whoever is startled.</summary>
    const float Hop = 2;

    /// <summary>Of what he says: nobody talks over him.</summary>
    const float Priority = 10;

    /// <summary>How whoever has no gun stands before him.</summary>
    const string Greet = "greet";

    /// <summary>Before his chest.</summary>
    static readonly Vector2 Hands = new(0.45f, -0.15f);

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

    SEnemy _self;
    float _sight, _view;
    Routine? _look;

    SController Figure => _self.controller;
    StickEventProcessor Mind => Figure.stickStateController!.EventProcessor!;

    /// <summary>From where he stands to the player, in metres.</summary>
    float Way => SPlayer.instance.controller.GetCurrentRootT().Position.X - Figure.GetCurrentRootT().Position.X;

    /// <summary>Somebody comes. He is surprised only once.</summary>
    public void Announce() => _look ??= Run(Look());

    protected override void OnStarted()
    {
        _self = Above<SEnemy>()!;
        (_sight, _view) = (_self.weapons.attackRadius, Mind.ViewDistance);
        Gift?.SetParent(Figure.physicsController.GetPhysicsLimb("spine2")!.GetGraphics().Object, keepPlace: false);
        Gift?.LocalPosition = Hands;
        _self.weapons.attackRadius = Mind.ViewDistance = Blind;
        Figure.life.isSafe = true;   // a blast on the next floor would spoil his surprise
        if (Slump > 0)
            Figure.physicsController.SetStabilizationLimbsJoints(Slump, spring: 1000, damper: 0.2f, maxForce: null);
    }

    IEnumerator<After> Look()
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
        (_self.weapons.attackRadius, Mind.ViewDistance) = (_sight, _view);
        if (!Startle(Insight))
            yield break;
        Figure.SetOrientation(SUtils.ToOrientation(MathF.Sign(Way)));
        if (Weapon != null && !_self.weapons.currentWeapon.Exists())
            _self.weapons.EquipWeapon(Weapon);
        if (Stays)
            yield break;
        Figure.moves.Walk();
        yield return After.True(IsThere);
        if (CanStir)
            Figure.moves.Walk(_self.weapons.currentWeapon.Exists() ? Moves.Standing : Greet, lean: 0);
    }

    /// <summary>False if he can't be any more.</summary>
    bool Startle(string line)
    {
        if (!CanStir)
            return false;
        Figure.physicsController.AddVelocityToAllLimbs(new(0, Hop));
        if (line != "")
            Figure.stickStateController!.ShowDialogue(new(MFormat.Localize(line), null, Priority));
        return true;
    }

    bool CanStir => Figure is { condition: SCondition.alive, isStunned: false, physicsController.HasFallen: false };

    bool IsThere()
    {
        float near = _self.weapons.currentWeapon.Exists() ? Math.Clamp(SPlayer.instance.weapons.Reach / 2, Near, Away) : Near;
        return !CanStir || MathF.Abs(Way) < near;
    }

    [Template("Prefabs/Stick/Unsuspecting")]
    static SceneObject Build() => new("Unsuspecting") { new Unsuspecting() };
}
