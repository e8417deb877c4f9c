namespace Mirevale.Core.Configuration;

/// <summary>Numbers by which a feature is tuned. The class says what holds where neither the packaged file nor the live values say anything.</summary>
public abstract class RemoteConfigBase;
