namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>The face of a boulder that minds being kicked, and is afraid when it rolls.</summary>
public class StoneFace : Component, IContactListener
{
    /// <summary>In game seconds.</summary>
    const double PainDuration = 0.5;

    /// <summary>Whatever spins faster rolls, in radians a second.</summary>
    const float MinRollingSpeed = 1;

    public Body Body;
    public SpriteVisual HurtFace, AfraidFace;

    double _hurtEndTime = double.NegativeInfinity;

    public void ContactBegan(Contact contact)
    {
        if (contact.Other.GetInParents<SController>() != null)
            _hurtEndTime = Clock.Now + PainDuration;
    }

    protected override void OnFrame()
    {
        HurtFace.Enabled = Clock.Now < _hurtEndTime;
        AfraidFace.Enabled = !HurtFace.Enabled && Math.Abs(Body.Spin) > MinRollingSpeed;
    }
}
