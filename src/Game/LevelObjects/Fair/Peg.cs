namespace Mirevale.LevelObjects.Fair;

/// <summary>A round peg that rings and lights up for a moment when something hits it.</summary>
public class Peg : Component, IContactListener
{
    const float FadeTime = 0.8f;

    /// <summary>In metres a second: who only rolls over it doesn't ring it.</summary>
    const float SoftestHit = 1;

    /// <summary>In game seconds, from one kick to the next: limbs arrive one after the other.</summary>
    const float KickEvery = 0.25f;

    /// <summary>It throws a figure off, so fast in metres a second.</summary>
    public float Kick;
    public SpriteVisual Glow;
    public AudioSource Sound;

    double _nextKick;

    public void ContactBegan(Contact contact)
    {
        if (!Throws(contact) && contact.Velocity.Length() < SoftestHit)
            return;
        Tween.Stop(Glow);
        Glow.Color = Color.White;
        Glow.TweenAlpha(0, FadeTime);
        Sound.Play();
    }

    /// <summary>Nobody hangs on it for long.</summary>
    public void ContactStays(Contact contact) => Throws(contact);

    bool Throws(Contact contact)
    {
        if (Kick <= 0 || Clock.Now <= _nextKick || contact.Other.Above<SController>() is not { } figure)
            return false;
        _nextKick = Clock.Now + KickEvery;
        figure.physicsController.AddVelocityToAllLimbs(Geometry.Unit(figure.GetCurrentRootT().Position - Object.Position) * Kick);
        return true;
    }
}
