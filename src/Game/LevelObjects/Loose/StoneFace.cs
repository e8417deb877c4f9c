namespace Mirevale.LevelObjects.Loose;

/// <summary>The face of a boulder that minds being kicked, and is afraid when it rolls.</summary>
public class StoneFace : Component, IContactListener
{
    /// <summary>In game seconds.</summary>
    const double Pain = 0.5;

    /// <summary>Whatever spins faster rolls, in radians a second.</summary>
    const float Rolling = 1;

    public Body Body;
    public SpriteVisual Hurt, Afraid;

    double _hurtUntil = double.NegativeInfinity;

    public void ContactBegan(Contact contact)
    {
        if (contact.Other.GetInParents<SController>() != null)
            _hurtUntil = Clock.Now + Pain;
    }

    protected override void OnFrame()
    {
        Hurt.Enabled = Clock.Now < _hurtUntil;
        Afraid.Enabled = !Hurt.Enabled && Math.Abs(Body.Spin) > Rolling;
    }
}
