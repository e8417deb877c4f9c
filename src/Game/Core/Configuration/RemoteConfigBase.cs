namespace Mirevale.Core.Configuration;

/// <summary>Values used to balance a feature. The defaults in code apply unless JSON overrides them.</summary>
public abstract class RemoteConfigBase;
