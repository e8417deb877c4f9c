namespace Engine;

/// <summary>
/// Marks data assets that are only needed to build something. They are released when unused, so that the images they refer to can be released as well.
/// </summary>
public interface ITransientAsset;
