namespace Mirevale.LevelObjects.Fair;

/// <summary>A round peg that rings and lights up for a moment when something hits it.</summary>
public class Peg : Component, IContactListener
{
    const float FadeTime = 0.8f;

    /// <summary>In metres a second: who only rolls over it doesn't ring it.</summary>
    const float SoftestHit = 1;

    public SpriteVisual Glow;
    public AudioSource Sound;

    public void ContactBegan(Contact contact)
    {
        if (contact.Velocity.Length() < SoftestHit)
            return;
        Tween.Stop(Glow);
        Glow.Color = Color.White;
        Glow.TweenAlpha(0, FadeTime);
        Sound.Play();
    }
}
