namespace Mirevale.Economy.Requirements;

/// <summary>Holds always or never.</summary>
public class Requirement_Constant : Requirement
{
    public bool Value;
    public ConstantMessageType MessageType;

    /// <summary>The text itself, or its key.</summary>
    public string MessageText = "";
    public Sprite? MessageImage;

    public override RequirementCheckResult Check() => new()
    {
        Success = Value,
        Message = MessageType == ConstantMessageType.Localized ? MFormat.Localize(MessageText) : MessageText,
        MessageImage = MessageImage,
    };
}
