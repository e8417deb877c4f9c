namespace Mirevale.Economy.Requirements;

/// <summary>A requirement that is either always or never met.</summary>
public class Requirement_Constant : Requirement
{
    public bool Value;
    public ConstantMessageType MessageType;
    public string MessageText = "";   // the text itself, or its localisation key
    public Sprite? MessageImage;

    public override RequirementCheckResult Check() => new()
    {
        Success = Value,
        Message = MessageType == ConstantMessageType.Localized ? MFormat.Localize(MessageText) : MessageText,
        MessageImage = MessageImage,
    };
}
