namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Something has come into the zone on the same object.</summary>
public class TutorialCondition_EnterTrigger : TutorialCondition_Latched, ITriggerListener
{
    /// <summary>Only colliders on these layers count.</summary>
    public LayerSet Mask = Layers.Set("stickman");

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Mask.Has(other.Object.Layer))
            Latch();
    }
}
