namespace Mirevale.Core.Values;

public enum ValueReferenceType
{
    /// <summary>The value stands where it is used.</summary>
    SerializedValue = 0,

    DataAsset = 1,
}
