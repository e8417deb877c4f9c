namespace Tolvar.Shared;

/// <summary>Additional data for publishing a map. Currently empty.</summary>
public class PublishMapArgs;
