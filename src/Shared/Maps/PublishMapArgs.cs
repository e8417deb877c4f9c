namespace Tolvar.Shared;

/// <summary>Goes with a map that is published. Says nothing so far.</summary>
public class PublishMapArgs;
