namespace Mirevale.Core.Values;

public enum ValueReferenceType
{
    SerializedValue = 0,   // the reference has its own value
    DataAsset = 1,   // refers to a shared ValueSO
}
