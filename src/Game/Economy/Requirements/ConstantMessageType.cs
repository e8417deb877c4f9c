namespace Mirevale.Economy.Requirements;

public enum ConstantMessageType
{
    Constant = 0,
    Localized = 1,
}
