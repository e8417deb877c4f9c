namespace Engine;

/// <summary>Marks data assets that are only read to build something. Like pictures they are let go of when nothing holds them, or theirs would stay.</summary>
public interface ITransientAsset;
