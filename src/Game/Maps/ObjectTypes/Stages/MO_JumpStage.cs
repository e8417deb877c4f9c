using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>A stage to jump from. Figures enter it by landing on it or by climbing up its edge.</summary>
public class MO_JumpStage : MapObject
{
    public JumpStageController Stage;
    public SceneObject TriggerEntrance,   // lets figures enter the stage by landing on it
        GrabEntrance;   // lets figures enter the stage by grabbing its edge
    public (float Min, float Max) JumpForceLimits = (0, 500);

    public PropertyFloat JumpForce { get; private set; }   // percent of the normal force
    public PropertyBool IsTriggerEnter { get; private set; }
    public PropertyBool IsGrabEnter { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Stage.jumpForceModifier = JumpForce.Value / 100;
        (TriggerEntrance.Active, GrabEntrance.Active) = (IsTriggerEnter.Value, IsGrabEnter.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        JumpForce = CreateProperty(new PropertyFloat("JumpForce", 100, JumpForceLimits));
        IsTriggerEnter = CreateProperty(new PropertyBool("IsTriggerEnter", false));
        IsGrabEnter = CreateProperty(new PropertyBool("IsGrabEnter", true));
    }

    /// <summary>Makes sure exactly one of the two ways onto the stage is enabled.</summary>
    protected override void OnPropertyEditEnd(Property property)
    {
        if (property == IsTriggerEnter)
            IsGrabEnter.Value = !IsTriggerEnter.Value;
        else if (property == IsGrabEnter)
            IsTriggerEnter.Value = !IsGrabEnter.Value;
    }
}
