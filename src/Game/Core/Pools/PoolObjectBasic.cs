namespace Mirevale.Core.Pools;

/// <summary>A pooled object that doesn't need any code of its own.</summary>
public class PoolObjectBasic : PoolObject;
