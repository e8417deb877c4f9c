namespace Mirevale.Core.Pools;

/// <summary>What a <see cref="PoolManager{K, V}"/> keeps.</summary>
public interface IPoolObject<T>
{
    T Group { get; }

    /// <summary>It is handed out again.</summary>
    void Create()
    {
    }

    /// <summary>It is taken in.</summary>
    void OnPush();

    /// <summary>The pool is full.</summary>
    void FailedPush()
    {
    }
}
