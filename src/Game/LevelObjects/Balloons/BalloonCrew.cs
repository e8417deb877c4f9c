using Mirevale.Gameplay.Roles;
using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Core.Hands;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>Who stands in a balloon's basket. When it flies off they hang on to the rim, as long as they can. Its origin is the middle of the floor.</summary>
public class BalloonCrew : Component, IDamagable, IContactListener
{
    /// <summary>In metres: from the floor up to the rim, and from the middle to the sides.</summary>
    public const float RimHeight = 0.86f, RimSide = 1;

    /// <summary>In metres from the floor's middle: who is farther away has fallen out.</summary>
    const float ArmsReach = 2.2f;

    public List<SEnemy> Men = [];
    public HotBalloon Balloon;
    public SO_DialogueConfigs Cries;

    /// <summary>Shots go through wicker to whoever still stands behind it.</summary>
    public void TakeDamage(DamageArgs args)
    {
        if (args is not ExplosionDamageArgs && Men.Find(IsAboard) is { } man)
            man.controller.GetCurrentRootT().GetInParents<IDamagable>()?.TakeDamage(args);
    }

    public void ContactBegan(Contact contact) => Balloon.Flight.Touch(contact);

    public void HoldOn()
    {
        int side = -1;
        foreach (SEnemy man in Men.Where(IsAboard))
        {
            man.weapons.Drop();
            HoldOn(man.controller, side);
            side = -side;
        }
        Say(Cries);
    }

    /// <summary>One of them does.</summary>
    public void Say(SO_DialogueConfigs lines)
    {
        if (Men.Find(IsAboard) is { } speaker && lines.Choose(lines.Priority) is { } line)
            speaker.controller.stickStateController!.ShowDialogue(line);
    }

    void HoldOn(SController man, int side)
    {
        man.isHeld = true;
        man.voice.PlayScreamSound();
        Vector2 rim = Object.ToWorld(new(side * RimSide, RimHeight));
        foreach (GrabLimb hand in man.physicsController.grabLimbs)
        {
            man.physicsController.Stretch(hand, rim);
            man.physicsController.TryGrab(hand, Object, rim);
        }
    }

    bool IsAboard(SEnemy man) => man.Exists() && man.controller.condition == SCondition.alive && Vector2.Distance(man.controller.GetCurrentRootT().Position, Object.Position) < ArmsReach;
}
