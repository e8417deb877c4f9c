using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Stages;

public class MO_LadderStage : MapObject
{
    const int MaxLength = 1000;   // rungs; map files can exceed the editor's limit

    readonly EngineLogger _log = new("MO_LadderStage");

    public LadderStageController Stage;
    public (int Min, int Max) LengthLimits = (3, 500);
    public (float Min, float Max) JumpForceLimits = PropertyLimits.GreaterThanZero;

    int _rungCount;

    public PropertyInt Length { get; private set; }   // rungs
    public PropertyFloat JumpForce { get; private set; }   // percent of the normal force
    public PropertyFloat JumpAngle { get; private set; }   // degrees, in world space

    /// <summary>Ignores the saved scale. The editor never changes it, but a malicious file could use it to squeeze a thousand rungs into one place.</summary>
    public override void Read(TagCompound compound)
    {
        base.Read(compound);
        Object.Scale = Vector2.One;
    }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        int length = Math.Clamp(Length.Value, 1, MaxLength);
        if (length < Length.Value)
            _log.Error($"A ladder with {Length.Value} rungs exceeds the limit of {length}.");
        Map.inst!.RungBudget.Allocate(ref _rungCount, length);
        Stage.ConfigureLadder(Math.Max(_rungCount, 1));
        (Stage.jumpForceModifier, Stage.jumpAngle) = (JumpForce.Value / 100, JumpAngle.Value);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Length = CreateProperty(new PropertyInt("Length", 10, LengthLimits));
        JumpForce = CreateProperty(new PropertyFloat("JumpForce", 100, JumpForceLimits));
        JumpAngle = CreateProperty(new PropertyFloat("JumpAngle", 0, PropertyLimits.FullAngle));
    }

    protected override void OnDisposing() => Map.inst!.RungBudget.Allocate(ref _rungCount, 0);
}
