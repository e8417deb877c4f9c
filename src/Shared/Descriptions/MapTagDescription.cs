namespace Tolvar.Shared;

/// <summary>What a published map can be found by.</summary>
public class MapTagDescription : IDescription, IIdentified
{
    public string Id { get; set; } = "";
}
