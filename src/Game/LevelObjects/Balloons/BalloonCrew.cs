using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>Who stands in a balloon's basket. When it flies off they hang on to the rim, as long as they can. Its origin is the middle of the floor.</summary>
public class BalloonCrew : Component, IDamagable, IContactListener
{
    /// <summary>In metres: from the floor up to the rim, and from the middle to the sides.</summary>
    public const float RimHeight = 0.86f, RimHalfWidth = 1;

    /// <summary>In metres from the floor's middle: who is farther away has fallen out.</summary>
    const float AboardRadius = 2.2f;

    public List<SEnemy> Men = [];
    public HotBalloon Balloon;
    public SO_DialogueConfigs PanicLines;

    /// <summary>Shots go through wicker to whoever still stands behind it.</summary>
    public void TakeDamage(DamageArgs args)
    {
        if (args is not ExplosionDamageArgs && Men.Find(IsAboard) is { } member)
            member.controller.GetCurrentRootT().GetInParents<IDamagable>()?.TakeDamage(args);
    }

    public void ContactBegan(Contact contact) => Balloon.Flight.HandleContact(contact);

    public void GrabRim()
    {
        int side = -1;
        foreach (SEnemy member in Men.Where(IsAboard))
        {
            member.weapons.Drop();
            GrabRim(member.controller, side);
            side = -side;
        }
        Say(PanicLines);
    }

    /// <summary>One of them does.</summary>
    public void Say(SO_DialogueConfigs lines)
    {
        if (Men.Find(IsAboard) is { } speaker && lines.Choose(lines.Priority) is { } line)
            speaker.controller.stickStateController!.ShowDialogue(line);
    }

    void GrabRim(SController member, int side)
    {
        member.isHeld = true;
        member.sounds.PlayScreamSound();
        Vector2 rim = Object.ToWorld(new(side * RimHalfWidth, RimHeight));
        foreach (GrabLimb hand in member.physicsController.grabLimbs)
        {
            member.physicsController.StretchArm(hand, rim);
            member.physicsController.TryGrab(hand, Object, rim);
        }
    }

    bool IsAboard(SEnemy member) => member.Exists() && member.controller.condition == SCondition.alive && Vector2.Distance(member.controller.GetCurrentRootT().Position, Object.Position) < AboardRadius;
}
