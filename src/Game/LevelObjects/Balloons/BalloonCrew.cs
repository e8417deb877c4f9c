using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>The enemies in a hot-air balloon's basket, who cling to its rim when the balloon flies off. The origin is the centre of the basket floor.</summary>
public class BalloonCrew : Component, IDamagable, IContactListener
{
    public const float RimHeight = 0.86f,   // metres above the floor
        RimHalfWidth = 1;   // metres
    const float AboardRadius = 2.2f;   // metres from the centre of the basket floor; enemies farther away have fallen out

    public List<SEnemy> Members = [];
    public HotBalloon Balloon;
    public SO_DialogueConfigs PanicLines;

    /// <summary>Redirects damage from the basket to an enemy inside, because wicker doesn't stop bullets. Explosions already hit the enemies directly.</summary>
    public void TakeDamage(DamageArgs args)
    {
        if (args is not ExplosionDamageArgs && Members.Find(IsAboard) is { } member)
            member.controller.GetCurrentRootT().GetInParents<IDamagable>()?.TakeDamage(args);
    }

    public void ContactBegan(Contact contact) => Balloon.Flight.HandleContact(contact);

    public void GrabRim()
    {
        int side = -1;
        foreach (SEnemy member in Members.Where(IsAboard))
        {
            member.weapons.Drop();
            GrabRim(member.controller, side);
            side = -side;
        }
        Say(PanicLines);
    }

    /// <summary>Makes an enemy in the basket say one of the lines.</summary>
    public void Say(SO_DialogueConfigs lines)
    {
        if (Members.Find(IsAboard) is { } speaker && lines.Choose(lines.Priority) is { } line)
            speaker.controller.stickStateController!.ShowDialogue(line);
    }

    void GrabRim(SController figure, int side)
    {
        figure.isImmobilized = true;
        figure.sounds.PlayScreamSound();
        Vector2 rim = Object.ToWorld(new(side * RimHalfWidth, RimHeight));
        foreach (GrabLimb hand in figure.physicsController.grabLimbs)
        {
            figure.physicsController.StretchArm(hand, rim);
            figure.physicsController.TryGrab(hand, Object, rim);
        }
    }

    bool IsAboard(SEnemy member) => member.Exists() && member.controller.condition == SCondition.alive && Vector2.Distance(member.controller.GetCurrentRootT().Position, Object.Position) < AboardRadius;
}
