namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Met once something has entered the trigger zone on the same object.</summary>
public class TutorialCondition_EnterTrigger : TutorialCondition_Latched, ITriggerListener
{
    public LayerSet Mask = Layers.CreateSet("stickman");   // only colliders on these layers count

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Mask.Has(other.Object.Layer))
            Latch();
    }
}
