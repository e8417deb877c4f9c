namespace Engine;

/// <summary>Marks data assets that are only needed to build something. They are released when unused, or their pictures would stay in memory.</summary>
public interface ITransientAsset;
