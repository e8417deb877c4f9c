namespace Mirevale.Core.Pools;

/// <summary>A pooled object without any code of its own.</summary>
public class PoolObjectBasic : PoolObject;
