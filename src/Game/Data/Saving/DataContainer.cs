namespace Mirevale.Data.Saving;

/// <summary>What is stored in one file: each member is a record under its own name.</summary>
public abstract class DataContainer;
