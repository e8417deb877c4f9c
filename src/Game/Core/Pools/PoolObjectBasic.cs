namespace Mirevale.Core.Pools;

/// <summary>For templates that only draw.</summary>
public class PoolObjectBasic : PoolObject;
