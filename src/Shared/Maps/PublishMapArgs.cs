namespace Tolvar.Shared;

/// <summary>Additional data for publishing a map. Empty so far.</summary>
public class PublishMapArgs;
