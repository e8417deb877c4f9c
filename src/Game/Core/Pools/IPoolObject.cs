namespace Mirevale.Core.Pools;

/// <summary>An object <see cref="PoolManager{K, V}"/> can reuse.</summary>
public interface IPoolObject<T>
{
    T Group { get; }

    /// <summary>Called when the object leaves the pool to be reused.</summary>
    void Create()
    {
    }

    /// <summary>Called when the object is returned to the pool.</summary>
    void OnPush();

    /// <summary>Called if the pool is full, so the object can't be returned to it.</summary>
    void FailedPush()
    {
    }
}
