using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Stages;

/// <summary>A place to jump from. Whoever comes here either lands on it or pulls himself up its edge.</summary>
public class MO_JumpStage : MapObject
{
    public JumpStageController Stage;

    /// <summary>What takes the player in, each way.</summary>
    public SceneObject TriggerEnter, GrabEnter;
    public (float Min, float Max) JumpForceLimits = (0, 500);

    /// <summary>In percent of the usual.</summary>
    public PropertyFloat JumpForce { get; private set; }
    public PropertyBool IsTriggerEnter { get; private set; }
    public PropertyBool IsGrabEnter { get; private set; }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        Stage.jumpForceModifier = JumpForce.Value / 100;
        (TriggerEnter.Active, GrabEnter.Active) = (IsTriggerEnter.Value, IsGrabEnter.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        JumpForce = CreateProperty(new PropertyFloat("JumpForce", 100, JumpForceLimits));
        IsTriggerEnter = CreateProperty(new PropertyBool("IsTriggerEnter", false));
        IsGrabEnter = CreateProperty(new PropertyBool("IsGrabEnter", true));
    }

    /// <summary>There is one way in.</summary>
    protected override void OnPropertyEditEnd(Property property)
    {
        if (property == IsTriggerEnter)
            IsGrabEnter.Value = !IsTriggerEnter.Value;
        else if (property == IsGrabEnter)
            IsTriggerEnter.Value = !IsGrabEnter.Value;
    }
}
