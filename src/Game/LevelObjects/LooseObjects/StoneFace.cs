namespace Mirevale.LevelObjects.LooseObjects;

/// <summary>Gives a boulder a face that looks hurt when a figure touches it and afraid while it rolls.</summary>
public class StoneFace : Component, IContactListener
{
    const double PainDuration = 0.5;   // seconds
    const float MinRollingSpeed = 1;   // radians per second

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
