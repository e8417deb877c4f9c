namespace Mirevale.Data.Look;

public class AssetRef<T> : AssetRef where T : class
{
    /// <summary>Null if it is missing.</summary>
    public T? Asset => Assets.Get<T>(path);

    internal override bool Exists => Assets.Has<T>(path);

    public Task<T?> LoadAsync() => Assets.GetAsync<T>(path);
}
