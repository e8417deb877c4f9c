using Mirevale.Stick.Behaviour.Speech;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>Keeps off what comes from above, and the crew below is proud of it.</summary>
public class BalloonPan : Component, IDamagable
{
    /// <summary>In kilograms, metres a second and radians a second.</summary>
    const float Mass = 3, Speed = 7, Spin = -4;

    public BalloonCrew Crew;
    public SO_DialogueConfigs BoastLines;

    public void TakeDamage(DamageArgs args) => Crew.Say(BoastLines);

    public void FallOff()
    {
        Object.SetParent(Crew.Object.Parent);
        Object.Add(new Body { Mass = Mass, Velocity = new(0, Speed), Spin = Spin });
        Destroy();   // nobody boasts of it any more
    }
}
