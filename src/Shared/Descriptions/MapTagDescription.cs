namespace Tolvar.Shared;

/// <summary>A tag for finding published maps.</summary>
public class MapTagDescription : IDescription, IIdentified
{
    public string Id { get; set; } = "";
}
