namespace Mirevale.Core.Configuration;

/// <summary>A feature's balancing values. The defaults are in code, and JSON can override them.</summary>
public abstract class RemoteConfigBase;
