namespace Mirevale.Core.Configuration;

/// <summary>Tuning values for a feature. The defaults are in code, and JSON can override them.</summary>
public abstract class RemoteConfigBase;
